import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormField, type FormFieldProps, PeopleField, SearchPicker } from '@/common/form';
import { QKColors, space } from '@/common/theme';
import type { Wire } from '@/core/types';
import { dateFormat } from '@/core/utils/dates';
import type { GalleryEntry } from './types';

const terms = ['2025-2026学年春季学期', '2025-2026学年秋季学期', '寒假班'].map((label, i) => ({ label, value: i + 1 }));
const surnames = [...'赵钱孙李周吴郑王冯陈褚卫蒋沈韩杨朱秦尤许何吕施张'];
const people = Array.from({ length: 3000 }, (_, i) => ({
  value: `u${i}`,
  label: `${surnames[i % 24]}${'小明子涵雨桐浩然思远'.slice((i * 2) % 10, ((i * 2) % 10) + 2)}${i}`,
}));
const regions = ['浙江省', '江苏省'].map((label) => ({
  label,
  value: label,
  children: ['第一市', '第二市', '第三市'].map((city) => ({
    label: `${label[0]}${city}`,
    value: `${label}${city}`,
    children: ['东区', '西区'].map((area) => ({ label: area, value: `${label}${city}${area}` })),
  })),
}));

/** A field that holds what it is given, as a screen would. */
function Held({ start, ...props }: FormFieldProps & { start?: Wire }) {
  const [value, setValue] = useState<Wire>(start);
  const day = value instanceof Date ? value : undefined;
  return (
    <View style={styles.page}>
      <FormField
        value={day ? 'set' : value}
        extra={day && dateFormat(day, props.type === 'datePicker' ? 'yyyy-MM-dd' : 'yyyy-MM-dd hh:mm')}
        date={day}
        {...props}
        onChangeText={setValue}
        onOk={setValue}
        onChange={setValue}
        onConfirm={(text) => setValue(new Date(text))}
      />
    </View>
  );
}

const field = (name: string, props: FormFieldProps & { start?: Wire }): GalleryEntry => ({
  name,
  render: () => <Held {...props} />,
});

export const forms: GalleryEntry[] = [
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
    render: () => (
      <View style={styles.page}>
        <PeopleField title="收件人" required names={[]} onAdd={() => {}} />
        <PeopleField
          title="共享人"
          names={people.slice(0, 14).map(({ label }) => label)}
          onAdd={() => {}}
          onClear={() => {}}
        />
      </View>
    ),
  },
];

const styles = StyleSheet.create({
  page: { paddingHorizontal: space.m, paddingBottom: space.m, backgroundColor: QKColors.whiteBackground },
});
