/*
 * Sample entries for toasts, questions, sheets, overlays and loading signs. Most are made by
 * `opener` from a name and an action that runs on a press. Actions that wait for an answer hand it
 * to `says`, which shows it in a toast. Overlays and permission dialogs need state, so they have
 * small components.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { actionSheet, alert, confirm, Overlay, PermissionDialog, QKLoading, Toast } from '@/common/dialog';
import { QKColors, space } from '@/common/theme';
import { Opener, opener } from './opener';
import type { GalleryEntry } from './types';

/**
 * `String` makes answers such as false, 0 or undefined readable too.
 */
const says = (answer: unknown) => Toast.info(String(answer), { seconds: 1 });
const long = '点击确认删除此班级!否则点击取消！删除后班级里的学员、课表和上课记录都不再显示，请先和班主任确认。';

function Layered() {
  // The overlay stays open whatever the question above it is answered; just `onClose` sets this to
  // false. That way, a dialog and a toast can be seen on top of it.
  const [open, setOpen] = useState(false);
  return (
    <>
      <Opener text="overlay with a question above" onPress={() => setOpen(true)} />
      {open && (
        <Overlay from="bottom" onClose={() => setOpen(false)} label="底部面板">
          <View style={styles.panel}>
            <Opener text="question" onPress={async () => says(await confirm({ title: '关闭面板?' }))} />
            <Opener text="toast" onPress={() => Toast.success('保存成功')} />
          </View>
        </Overlay>
      )}
    </>
  );
}

function Permissions() {
  // Undefined means that no dialog is open. 0 is one of the types, so the check below compares
  // with undefined instead of testing for a truthy value.
  const [type, setType] = useState<number>();
  // Passed as both `callback` and `hideDialog`. If both are called, the second call changes
  // nothing.
  const close = () => setType(undefined);
  return (
    <View style={styles.row}>
      {[0, 1, 2, 4, 5, 6].map((each) => (
        <Opener key={each} text={`permission ${each}`} onPress={() => setType(each)} />
      ))}
      {type !== undefined && <PermissionDialog type={type} callback={close} hideDialog={close} />}
    </View>
  );
}

/**
 * `destructiveButtonIndex` counts from 0 in `options`: in the sheet with a title it marks the
 * first option, not the cancel entry after it.
 */
export const dialogs: GalleryEntry[] = [
  opener('toast info', () => Toast.info('请选择开始和截止时间')),
  opener('toast success', () => Toast.success('保存成功', { seconds: 2 })),
  opener('toast fail', () => Toast.fail('上传失败，请稍后再试')),
  opener('toast offline', () => Toast.offline('网络不可用')),
  opener('toast loading', () => Toast.loading('加载中...')),
  opener('confirm', async () => says(await confirm({ title: '是否删除此班级?', message: long, destructive: true }))),
  opener('alert', () => alert('提示', '不能超过9.9折')),
  opener('alert with three buttons', async () =>
    says(
      await alert('草稿', '要保存已经写好的内容吗？', [
        { text: '保存草稿' },
        { text: '不保存', style: 'destructive' },
        { text: '取消', style: 'cancel' },
      ]),
    ),
  ),
  opener('action sheet', async () => says(await actionSheet({ options: ['拍照', '从手机相册选择', '取消'] }))),
  opener('action sheet with a title', async () =>
    says(
      await actionSheet({
        title: '发送后1小时内可撤回',
        options: ['撤回', '取消'],
        destructiveButtonIndex: 0,
        dismissable: false,
      }),
    ),
  ),
  { name: 'overlay', render: () => <Layered /> },
  { name: 'permissions', render: () => <Permissions /> },
  { name: 'QKLoading row', render: () => <QKLoading loading_type={2} loading_Text="加载中..." /> },
  {
    name: 'QKLoading',
    // The box has a fixed height, because the entry has no screen around it that would give the
    // sign room.
    render: () => (
      <View style={styles.loading}>
        <QKLoading loading_Text="正在上传 2/9" />
      </View>
    ),
  },
  {
    name: 'QKLoading full',
    render: () => (
      <View style={styles.loading}>
        <QKLoading loading_type={0} />
      </View>
    ),
  },
];

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 1 },
  panel: { padding: space.l, gap: space.s, backgroundColor: QKColors.bodybj },
  loading: { height: 160 },
});
