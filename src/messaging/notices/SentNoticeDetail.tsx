/*
 * Shows one sent notice with its read counts and creator, and lets the user edit it. `useNotice`
 * loads the notice, and its result feeds the view, the header button and the form alike. The edit
 * form is mounted only while `editing` is true, so each opening starts from the notice as last
 * loaded. Tapping the counts, which read 0/0 until the notice has arrived, opens the reading
 * screen.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Tap } from '@/common/controls';
import { BarButton } from '@/common/header';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { Picture } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { look } from '../parts/look';
import { NoticeForm } from './NoticeForm';
import { NoticeView, useNotice } from './NoticeView';
import { CreatorLine } from './PersonAndDate';

export function SentNoticeDetail({ navigation, params: { noticeID, reload } }: ScreenProps<'noticeManage_detail'>) {
  const loaded = useNotice(noticeID);
  const { notice } = loaded;
  const [editing, setEditing] = useState(false);
  // The notice can't be edited while it is reloading: editing the old version would undo the last save.
  const isCurrent = !!notice && !loaded.loading;
  useHeader({
    headerRight: () => (
      <BarButton title="编辑" icon="icons.edit" disabled={!isCurrent} onPress={() => setEditing(true)} />
    ),
  });
  // The list passes `reload`, so after a change that list is refreshed and this screen closes. The
  // search passes none, so the notice is loaded again in place.
  const changed = () => {
    if (!reload) return loaded.reload();
    reload();
    navigation.goBack();
  };
  return (
    <>
      <NoticeView loaded={loaded}>
        <Tap hitSlop={12} style={styles.link} onPress={() => navigation.navigate('noticeManage_read', { noticeID })}>
          <Text
            style={look.action}
          >{`${QKI18n.get('read')}:${notice?.ReceiveReadSum ?? 0}/${notice?.ReceiveSum ?? 0}`}</Text>
          <Picture name="icons.extra_main" size={12} />
        </Tap>
        {notice && <CreatorLine notice={notice} />}
      </NoticeView>
      {editing && <NoticeForm notice={notice} onChanged={changed} onClose={() => setEditing(false)} />}
    </>
  );
}

const styles = StyleSheet.create({ link: { ...look.line, alignSelf: 'flex-start', gap: 2 } });
