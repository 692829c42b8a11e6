/*
 * Sample entries for buttons, cards, check boxes, chips and other small controls. Most are drawn
 * directly with fixed props. Those that need state or a ref get it from a small component here,
 * which hands the control its value and takes back the change. Presses are mostly answered with a
 * toast, so that it's visible which handler ran.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import {
  ArrowRow,
  Avatar,
  Checkbox,
  ChipGroup,
  type ChipRule,
  ChooseMenu,
  type ChooseMenuHandle,
  CommentInputBar,
  IconCheckbox,
  ItemCard,
  LabelValueField,
  QKButton,
  RadioGroup,
  RenderCopyTelButton,
  StatusTag,
} from '@/common/controls';
import { Toast } from '@/common/dialog';
import type { PickerOption } from '@/common/form';
import { QKColors, space } from '@/common/theme';
import type { GalleryEntry } from './types';

/**
 * The value is the position in the list, so the courses have the numbers 0 to 7. 0 is a real
 * choice here, not a missing one.
 */
const courses = ['珠心算', '练字', '绘画', '全脑训练', '少儿英语口语与阅读', '编程', '围棋', '书法'].map(
  (label, value) => ({
    label,
    value,
  }),
);

/**
 * One component for two layouts. With two chips per row the group can be folded and starts that
 * way; with three, `folded` is false and there is no `onToggle`.
 */
function Chips({ rule, perRow }: { rule: ChipRule; perRow: 2 | 3 }) {
  // Holds whole options rather than their values, because the summary is made of their labels. The
  // second course is chosen at the start.
  const [chosen, setChosen] = useState<PickerOption[]>([courses[1]!]);
  const [folded, setFolded] = useState(true);
  return (
    <View style={styles.page}>
      <ChipGroup
        title={`报名课程 ${rule}`}
        summary={chosen.map(({ label }) => label).join(',')}
        options={courses}
        chosen={chosen}
        onChange={setChosen}
        rule={rule}
        perRow={perRow}
        folded={perRow === 2 && folded}
        onToggle={perRow === 2 ? () => setFolded(!folded) : undefined}
        more={{ label: '更多 >', onPress: () => Toast.info('更多') }}
      />
    </View>
  );
}

function Choice() {
  // A string, while the courses have numbers as values: the entry also shows how the group treats
  // a value of the other type. The state accepts both.
  const [value, setValue] = useState<string | number>('1');
  return (
    <View style={styles.page}>
      <RadioGroup value={value} onChange={setValue} label="课程" options={courses} />
    </View>
  );
}

function Menu() {
  // The menu is opened through its handle instead of a prop. The handle is null until `ChooseMenu`
  // is mounted, hence the `?.` in `open`.
  const menu = useRef<ChooseMenuHandle>(null);
  const open = () =>
    menu.current?.show('上传图片或视频(长按可多选)', ['选择本地视频', '选择本地图片', '拍照'], (index) =>
      Toast.info(String(index), { seconds: 1 }),
    );
  // The menu is rendered from the start, not just after a press, since `open` needs its handle.
  return (
    <View style={styles.page}>
      <QKButton caption="ChooseMenu" onPress={open} />
      <ChooseMenu ref={menu} />
    </View>
  );
}

/**
 * Names are used as React keys by the gallery, so `ChipGroup`, which appears twice, has a
 * different name each time.
 */
export const controls: GalleryEntry[] = [
  {
    name: 'ItemCard, Avatar, StatusTag',
    // Two avatars, one with the default size, and a footer with tags in several looks. The second
    // tag there has no `look` and shows the default.
    render: () => (
      <ItemCard
        onTouch={() => Toast.info('卡片', { seconds: 1 })}
        renderHeader={() => (
          <View style={styles.row}>
            <Avatar name="欧阳若曦" />
            <Avatar name="Alice" size={32} />
            <Text style={styles.name}>欧阳若曦的请假申请</Text>
            <StatusTag text="待审批" look="warning" />
          </View>
        )}
        renderBody={() => <Text>家里有事，请假两天，课程已和王老师调换。</Text>}
        renderFooter={() => (
          <View style={styles.row}>
            <StatusTag text="启用" look="success" />
            <StatusTag text="停用" />
            <StatusTag text="已拒绝" look="danger" />
            <StatusTag text="总部" look="brand" />
            <StatusTag text="新" look="info" />
          </View>
        )}
      />
    ),
  },
  {
    name: 'QKButton',
    // The disabled button has a handler on purpose: its toast says that it shouldn't appear, so a
    // press that gets through is noticed.
    render: () => (
      <View style={[styles.page, styles.stack]}>
        <QKButton caption="提交" onPress={() => Toast.success('已提交')} />
        <QKButton caption="ok" disable onPress={() => Toast.fail('不该出现')} />
        <QKButton caption="保存中" loading onPress={() => {}} />
      </View>
    ),
  },
  {
    name: 'Checkbox, IconCheckbox',
    // The first two boxes have just a starting value and keep their own state. The third and
    // fourth are given `checked` without a handler, so nothing here changes it.
    render: () => (
      <View style={[styles.page, styles.boxes]}>
        <Checkbox defaultChecked label="方" />
        <Checkbox round label="圆" />
        <Checkbox checked disabled label="禁用" />
        <IconCheckbox label="珠心算 / 2026-03-01" checked />
        <IconCheckbox label="全选" size={24} isHaveCheckItem />
      </View>
    ),
  },
  { name: 'RadioGroup', render: () => <Choice /> },
  {
    name: 'LabelValueField',
    // Covers a value too long for one line, a phone number, and null in place of a value.
    render: () => (
      <View style={styles.page}>
        <LabelValueField
          label="所在位置"
          required
          value="中国浙江省杭州市西湖区文三路九十八号澄屿教育总部大楼"
          multine
        />
        <LabelValueField label="手机号" value="13800000000" isPhone multine />
        <LabelValueField label="备注" value={null} />
      </View>
    ),
  },
  {
    name: 'ArrowRow',
    // The row shows the masked number, but its press passes on the full one. The last row has no
    // `onPress`, to compare a row that leads nowhere.
    render: () => (
      <View style={{ gap: 1 }}>
        <ArrowRow text="手机号" value="138****0000" onPress={() => RenderCopyTelButton('13800000000')} />
        <ArrowRow
          text="所属盟校的完整名称"
          value="杭州市西湖区文三路第一全脑训练实验学校（文三路校区）"
          onPress={() => {}}
        />
        <ArrowRow text="姓名" value="欧阳若曦" />
      </View>
    ),
  },
  { name: 'ChipGroup several', render: () => <Chips rule="several" perRow={3} /> },
  { name: 'ChipGroup one, folded', render: () => <Chips rule="clearable" perRow={2} /> },
  { name: 'ChooseMenu', render: () => <Menu /> },
  {
    name: 'CommentInputBar',
    render: () => (
      <CommentInputBar
        onCommentCallback={(text, done) => {
          // `done` tells the bar that the comment has been dealt with. A screen would call it
          // after saving; here it follows the toast at once.
          Toast.success(text);
          done();
        }}
      />
    ),
  },
];

const styles = StyleSheet.create({
  page: { padding: space.m, backgroundColor: QKColors.whiteBackground },
  stack: { gap: space.m },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.s },
  boxes: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.l },
  name: { flex: 1, fontSize: 16 },
});
