/*
 * Shows the buttons for a previewed file and tracks whether the file is a favourite. That state is
 * asked for when the bar opens, and a press on the favourite button sends the known state and
 * flips it once the server agrees. The download button only opens the download screen with the
 * item; nothing is fetched here.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Overlay, send, toastShort, toastSuccess } from '@/common/dialog';
import { useLatest, useOnOpen, useSingleFlight } from '@/common/hooks';
import { useNavigation } from '@/common/navigation';
import { QKColors, space } from '@/common/theme';
import { fileCollectAdd, fileCollectCheck } from '@/core/actions/files';
import { call } from '@/core/operation';
import type { DeptFile } from '@/core/store/file';
import { Action, ActionBar } from './bars';
import { isTooLarge, openFailedTip } from './fileRules';
import type { PreviewItem } from './routes';

/** The buttons below the preview: download, details and favourite. */
export function PreviewBar({ item, downloadOnly }: { item: PreviewItem; downloadOnly?: boolean }) {
  const navigation = useNavigation();
  const below = useSafeAreaInsets().bottom;
  const { id } = item;
  /** Undefined until the server has answered. */
  const [is_collected, setCollected] = useState<boolean>();
  const [showdetail, setShowdetail] = useState(false);
  // The check and the change of the favourite must share this one wrapper, or neither could
  // outdate the other. Both treat an undefined reply as nothing to act on and show no message for
  // it.
  const latest = useLatest();

  const checkCollect = async () => {
    const reply = await latest(call(fileCollectCheck(id), '调用失败'));
    // A successful reply without the field counts as false, so the state no longer is undefined.
    if (reply?.ok) setCollected(!!reply.data?.is_collected);
    else if (reply) toastShort(reply.message);
  };
  // With `downloadOnly` there is no favourite button to fill in, and without an `id` there is
  // nothing to ask about.
  useOnOpen(() => id && !downloadOnly && checkCollect());

  // If pressed before the check has answered, `is_collected` is sent as undefined, and success
  // sets it to true. The single flight is there for repeated presses: two overlapping changes
  // would both start from the same old state.
  const [addCollect] = useSingleFlight(async () => {
    if (item.collect_type !== 'file') return;
    // Makes the response of a pending check stale.
    const reply = await latest(send(fileCollectAdd(id, is_collected), { failed: '调用失败' }));
    // Without an answer nobody knows whether the server made the change, so the state is asked for
    // again instead of assumed.
    if (reply?.unanswered) checkCollect();
    if (!reply?.ok) return;
    setCollected(!is_collected);
    if (reply.message) toastSuccess(reply.message);
  });
  const download = () =>
    isTooLarge(item.size) ? openFailedTip() : navigation.navigate('file_download', { files: [item as DeptFile] });

  return (
    <ActionBar dark>
      <Action title="下载" picture="icons.download" onPress={download} />
      {!downloadOnly && (
        <>
          <Action title="详情" picture="icons.aboutUs" onPress={() => setShowdetail(true)} />
          <Action
            title="收藏"
            picture={is_collected ? 'icons.collect_active' : 'icons.collect_s'}
            marked={is_collected}
            onPress={addCollect}
          />
        </>
      )}
      {showdetail && (
        <Overlay from="bottom" label="详情" onClose={() => setShowdetail(false)}>
          <View style={[styles.details, { paddingBottom: space.xl + below }]}>
            <Text style={styles.name}>{item.name}</Text>
            <Text style={styles.fact}>{item.date}</Text>
            <Text style={styles.fact}>大小：{item.file_size_str}</Text>
          </View>
        </Overlay>
      )}
    </ActionBar>
  );
}

const styles = StyleSheet.create({
  details: { gap: space.s, padding: space.xl, backgroundColor: QKColors.session_text_timeinfo },
  name: { fontSize: 16, lineHeight: 22, color: QKColors.lightText },
  fact: { fontSize: 14, color: QKColors.lightText },
});
