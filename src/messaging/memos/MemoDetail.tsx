import { useState } from 'react';
import { Text, View } from 'react-native';
import { Page, QKButton, StaleGuard } from '@/common/controls';
import { BarButton } from '@/common/header';
import { useSave } from '@/common/hooks';
import { useFollowedRow } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { NamesLine } from '@/common/people';
import { Picture } from '@/common/theme';
import { HtmlDocument, WIDE_PICTURES } from '@/common/web';
import { memo_DeleteMemo } from '@/core/actions/userApi';
import { sameValue } from '@/core/utils/values';
import { look } from '../parts/look';
import { MemoForm } from './MemoForm';

export function MemoDetail({ navigation, params: { dataModel, reload, list } }: ScreenProps<'memoDetail'>) {
  const [memo, state] = useFollowedRow(dataModel, list);
  const isOwn = sameValue(memo.isCreater, 1);
  const [editing, setEditing] = useState(false);
  useHeader({
    headerRight: () =>
      isOwn && (
        <StaleGuard of={state}>
          <BarButton title="编辑" icon="icons.edit" onPress={() => setEditing(true)} />
        </StaleGuard>
      ),
  });
  const changed = () => {
    reload?.();
    navigation.goBack();
  };
  const remove = useSave({
    question: () => ({
      title: 'DeleteConfirmTitle',
      message: 'DeleteConfirmContent',
      buttons: ['Cancel', 'OK'],
      destructive: true,
    }),
    isDeletion: true,
    save: () => memo_DeleteMemo({ memoID: memo.UserMemoID }),
    done: 'PostSuccess',
    saved: changed,
    unsure: reload,
  });
  const names = (memo.ShareUsers ?? []).map(({ realName }) => realName);
  return (
    <Page scroll bare white foot={isOwn && <QKButton caption="删除" look="danger" onPress={remove.submit} />}>
      <View style={look.reading}>
        <View style={look.line}>
          <Text style={[look.text, look.fills]}>发布人：{memo.RealName}</Text>
          <Text style={look.beside}>类别：{memo.MemoTypeName}</Text>
        </View>
        <View style={look.line}>
          <Text style={look.quiet}>{memo.CreatedDate}</Text>
          {!!memo.isShare && <Picture name="office.shared" alt="共享" />}
        </View>
        {names.length > 0 && <NamesLine label="共享人：" names={names} separator="，" />}
        <View style={look.rule} />
        <HtmlDocument html={memo.MemoContent ?? ''} css={WIDE_PICTURES} />
      </View>
      {editing && <MemoForm memo={memo} onChanged={changed} onClose={() => setEditing(false)} />}
    </Page>
  );
}
