/*
 * Sample entries for form fields, pickers and a whole form described as data. `field` makes an
 * entry from a name and props, and `Held` gives that field a value that changes as in a screen.
 * The option lists at the top are made up in memory, so no server is needed. `Described` opens a
 * `ConfigForm` from the list `talk`, whose items show, hide and fill each other.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { QKButton } from '@/common/controls';
import { FormField, type FormFieldProps, SearchPicker } from '@/common/form';
import { type ConfigFieldItem, ConfigForm } from '@/common/form/config';
import { NamesLine, PeopleField } from '@/common/people';
import { QKColors, space } from '@/common/theme';
import { readReply } from '@/core/reply';
import type { Wire } from '@/core/types';
import { dateFormat } from '@/core/utils/dates';
import type { GalleryEntry } from './types';

const terms = ['2025-2026学年春季学期', '2025-2026学年秋季学期', '寒假班'].map((label, i) => ({ label, value: i + 1 }));
/**
 * Spreading a string gives its characters: 24 here, which the `i % 24` below relies on.
 */
const surnames = [...'赵钱孙李周吴郑王冯陈褚卫蒋沈韩杨朱秦尤许何吕施张'];
/**
 * Given names are pairs of characters: `(i * 2) % 10` starts at 0, 2, 4, 6 or 8. For i = 7 that is
 * 4, so characters 4 and 5 follow the surname at index 7. The number at the end keeps the labels
 * apart, since the names repeat.
 */
const people = Array.from({ length: 3000 }, (_, i) => ({
  value: `u${i}`,
  label: `${surnames[i % 24]}${'小明子涵雨桐浩然思远'.slice((i * 2) % 10, ((i * 2) % 10) + 2)}${i}`,
}));
/**
 * The areas have the same two labels in every city, so the values contain the whole path:
 * province, city and area. A label shortens the province to its first character, the value
 * doesn't.
 */
const regions = ['浙江省', '江苏省'].map((label) => ({
  label,
  value: label,
  children: ['第一市', '第二市', '第三市'].map((city) => ({
    label: `${label[0]}${city}`,
    value: `${label}${city}`,
    children: ['东区', '西区'].map((area) => ({ label: area, value: `${label}${city}${area}` })),
  })),
}));

/** A field that keeps its own value, as a screen would. */
function Held({ start, ...props }: FormFieldProps & { start?: Wire }) {
  const [value, setValue] = useState<Wire>(start);
  // The date pickers report a text that `Date` can read. It is stored in the format with minutes,
  // for the plain date field too.
  const onConfirm = (text: string) => setValue(dateFormat(new Date(text), 'yyyy-MM-dd hh:mm'));
  // Each type calls one of these.
  const handlers = { onChangeText: setValue, onOk: setValue, onChange: setValue, onConfirm };
  // `value` and the handlers come after the props, so they win over any that an entry passes. The
  // cast is needed because the props differ by field type, and the spread no longer shows which
  // type it is.
  return (
    <View style={styles.page}>
      <FormField {...({ ...props, ...handlers, value } as FormFieldProps)} />
    </View>
  );
}

/**
 * `start` goes to `Held`, which keeps it as the first value; the other props reach the
 * `FormField`.
 */
const field = (name: string, props: FormFieldProps & { start?: Wire }): GalleryEntry => ({
  name,
  render: () => <Held {...props} />,
});

const required = { required: true };
/**
 * The order matters: handlers find other items by position. Two items share the field `School`,
 * one to select and one to type; the first starts hidden, so one of them is visible at a time.
 */
const talk: ConfigFieldItem[] = [
  { field: 'Day', type: 'date', label: '沟通时间', placeholder: '请选择沟通时间', validation: required },
  {
    field: 'Target',
    type: 'radio',
    label: '沟通对象',
    placeholder: '请选择沟通对象',
    validation: required,
    items: ['一级', '省会长', '市会长', '盟校', '其他'].map((label) => ({ label, value: label })),
    // Skips the items at 0 and 1 and takes those at 2 and 3, the two for `School`. Exactly one is
    // hidden after a choice: '盟校' shows the selection, another target the text input. The items
    // are changed in place.
    onChange: (target, [, , school, name]) => {
      school!.hide = target !== '盟校';
      name!.hide = target === '盟校';
    },
  },
  {
    field: 'School',
    type: 'school-select',
    label: '盟校名称',
    placeholder: '请选择盟校名称',
    validation: required,
    hide: true,
    // Index 4 is `Principal`, counted with the hidden items, so an item inserted before it would
    // shift the number. Without a `master`, the principal's name stays as it is.
    onChange: (_, items, master) => {
      if (master) items[4]!.value = master.realName;
    },
  },
  { field: 'School', type: 'input', label: '盟校名称', placeholder: '请输入盟校名称', validation: required },
  { field: 'Principal', type: 'input', label: '沟通校长', placeholder: '请输入沟通校长' },
  { field: 'Student', type: 'student-select', label: '学生', placeholder: '请选择学生' },
  {
    field: 'Birth',
    type: 'select',
    label: '生日类型',
    placeholder: '请选择生日类型',
    items: [
      { label: '阳历', value: '1' },
      { label: '阴历', value: '2' },
    ],
  },
  { field: 'Family', type: 'select-relation', label: '家庭情况' },
  { field: 'Text', type: 'textarea', label: '沟通内容', placeholder: '请输入沟通内容', maxLength: 1500 },
  { field: 'Photos', type: 'file', label: '图片' },
];

/**
 * Used for both saving and deleting, to see how the form deals with a reply whose `result` is
 * false. Being async, it turns anything that `readReply` throws into a rejected promise.
 */
const refused = async () => readReply({ result: false, message: '服务器拒绝了' });

function Described({ isView }: { isView: boolean }) {
  const [open, setOpen] = useState(false);
  const close = () => setOpen(false);
  // The form is mounted just while it is open, so it starts from `values` each time. Spreading
  // false adds nothing: a new form gets the day alone, one for reading gets three more values.
  return (
    <View style={styles.page}>
      <QKButton caption={isView ? 'ConfigForm 查看' : 'ConfigForm 新建'} onPress={() => setOpen(true)} />
      {open && (
        <ConfigForm
          formItems={talk}
          values={{ Day: '2026-03-01', ...(isView && { Target: '一级', Birth: '2', Principal: '欧阳校长' }) }}
          isView={isView}
          formTitle={isView ? '查看' : '新建'}
          fileSchema="DRFiles"
          closeForm={close}
          onChanged={close}
          onDelete={refused}
          onSubmit={refused}
        />
      )}
    </View>
  );
}

/**
 * These props are made once, when the module is loaded. So `minDate` is the time of loading, not
 * the time at which the picker is opened.
 */
export const forms: GalleryEntry[] = [
  { name: 'a form as data', render: () => <Described isView={false} /> },
  { name: 'a form as data, for reading', render: () => <Described isView /> },
  field('input', { textTitle: '学期名称', isNeed: true, placeholderText: '请输入学期名称', hint: '最多20个字' }),
  field('input with an error', { textTitle: '手机号', isNeed: true, start: '1380', error: '手机号格式输入错误' }),
  field('long title and value', {
    textTitle: '监护人或紧急联系人的工作单位及详细地址（选填）',
    start: '浙江省杭州市西湖区文三路九十八号澄屿教育总部大楼',
  }),
  field('text area', { type: 'textArea', textTitle: '反馈详情', isNeed: true, placeholderText: '请输入反馈详情…' }),
  field('date', { type: 'datePicker', textTitle: '开始日期', isNeed: true, placeholderText: '请选择日期' }),
  field('date and time', {
    type: 'datetimePicker',
    textTitle: '提醒时间',
    placeholderText: '请选择时间',
    minDate: new Date(),
  }),
  field('wheel', { type: 'selectPicker', textTitle: '学期', data: terms, placeholderText: '请选择学期' }),
  field('linked columns', {
    type: 'selectPicker',
    textTitle: '所在地区',
    data: regions,
    cols: 3,
    placeholderText: '请选择地区',
  }),
  field('disabled', { type: 'selectPicker', textTitle: '学期', data: terms, start: ['2'], disabled: true }),
  field('one of a list', { type: 'pickerView', textTitle: '年级', data: terms, placeholderText: '请选择年级' }),
  field('several of 3,000 people', {
    type: 'pickerView',
    mode: 'MULTI',
    showSearch: true,
    textTitle: '参与人',
    pickerTitle: '请选择人员',
    data: people,
    placeholderText: '请选择参与人',
  }),
  {
    name: 'search on a server',
    // An empty search text is contained in every label, so the first 20 people are offered before
    // anything is typed. No more than 20 are returned for other texts either.
    render: () => (
      <View style={styles.page}>
        <SearchPicker
          textTitle="盟校"
          placeholderText="请选择盟校"
          load={async (typed) => people.filter(({ label }) => label.includes(typed)).slice(0, 20)}
        />
      </View>
    ),
  },
  {
    name: 'people',
    // Compares an empty required field that has no `onChange` with one that holds 14 people and
    // has a handler, which ignores the change. The line below gets 24 names.
    render: () => (
      <View style={styles.page}>
        <PeopleField title="收件人" required people={[]} pickerTitle="添加收件人" />
        <PeopleField title="共享人" people={people.slice(0, 14)} pickerTitle="添加共享人" onChange={() => {}} />
        <NamesLine label="接收人：" names={people.slice(0, 24).map(({ label }) => label)} />
      </View>
    ),
  },
];

const styles = StyleSheet.create({
  page: { paddingHorizontal: space.m, paddingBottom: space.m, backgroundColor: QKColors.whiteBackground },
});
