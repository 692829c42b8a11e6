/*
 * Builds the `pickers` list of gallery entries for the filter drawer, contact picker, filtered
 * list and tree, all fed from sample data in memory. Each key of `filters` becomes a drawer entry
 * of its own, and `Filter` looks its props up again by that key. `Filter` and `Contacts` share a
 * pattern: a link opens the layer, the layer reports through a callback, and the result is kept in
 * state and printed on the card.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Overlay } from '@/common/dialog';
import { type FilterCondition, FilteredList, QKFilterLayer, useFilteredList } from '@/common/filter';
import { ContactPicker, type Person, Tree } from '@/common/pickers';
import { QKColors, space, tone } from '@/common/theme';
import { schoolRunStatus } from '@/core/utils/codes';
import type { GalleryEntry } from './types';

/**
 * Numbers the labels from 1 and makes the values strings: `options('一级', '二级')` gives the values
 * "1" and "2". Values are therefore unique within one call only.
 */
const options = (...labels: string[]) => labels.map((label, at) => ({ label, value: String(at + 1) }));
const levels = options('一级', '二级', '三级', '四级');
const schools = options('百家湖校区', '江宁区将军大道翠屏国际城校区', '鼓楼校区');
/**
 * `at` runs from 0 to 8, so the labels go from 2020 to 2028.
 */
const quarters = options(...Array.from({ length: 9 }, (_, at) => `202${at}年春季学期`));
/**
 * The courses share one `levels` array as children, and a course and a level can both have the
 * value "1". A level is identified only together with its course.
 */
const courses = options('珠心算', '趣味数学', '阅读写作').map((course) => ({ ...course, children: levels }));

/**
 * One set of drawer props per entry; adding a key here is enough to add a drawer to the gallery.
 * The `Region` of the groups cycles through 1, 2, 3 and 1 again, so the first and fourth group
 * share a region.
 */
const filters: Record<string, Partial<Parameters<typeof QKFilterLayer>[0]>> = {
  classes: {
    school_list: schools,
    quarter_list: quarters,
    course_level_list: courses,
    is_filter_name: '班级名称',
    is_teacher_name: true,
  },
  'work logs': {
    teacher_list: options('李明', '欧阳娜娜', 'Alexandra Montgomery', '买买提·阿不都热合曼·艾山江'),
    is_teacher: '团队成员',
    is_time: '时间段',
    is_log_type: true,
    is_filter_name: '日志内容',
  },
  'areas and groups': {
    is_zb_log_area: true,
    areas: options('北京', '临沂', '大连'),
    is_dr_group: true,
    groups: options('市场部', '教学研发中心数学组', '客服部', '财务部').map((group, at) => ({
      ...group,
      Region: (at % 3) + 1,
    })),
  },
  'member schools': { isFilterOrg: true, courseList: courses, levels, schoolStatusList: schoolRunStatus },
  stock: {
    is_filter_jxc_category: true,
    is_filter_jxc_product_name: true,
    is_filter_jxc_product_source: true,
    is_filter_jxc_product_store: true,
    jxcStoreList: options('总部一号仓'),
  },
};

function Filter({ name }: { name: string }) {
  const [open, setOpen] = useState(false);
  const [condition, setCondition] = useState<FilterCondition>();
  // Without a report the drawer just closes and the earlier condition stays. The condition lives
  // in `Filter`, not in the layer, because the layer is unmounted on closing and gets it back when
  // it is opened again.
  const close = (report?: FilterCondition) => {
    setOpen(false);
    if (report) setCondition(report);
  };
  return (
    <View style={styles.card}>
      <Text style={styles.link} role="button" onPress={() => setOpen(true)}>
        filter {name}
      </Text>
      {condition && <Text>{JSON.stringify(condition)}</Text>}
      {open && <QKFilterLayer {...filters[name]} condition={condition} onCallback={close} />}
    </View>
  );
}

function Contacts() {
  const [open, setOpen] = useState(false);
  // Starts with someone already chosen, so the picker opens with a selection that it didn't make
  // itself.
  const [people, setPeople] = useState<Person[]>([{ value: 'gone', label: '已离职的同事' }]);
  return (
    <View style={styles.card}>
      <Text style={styles.link} role="button" onPress={() => setOpen(true)}>
        contacts
      </Text>
      <Text>{people.map(({ label }) => label).join('、')}</Text>
      {open && (
        <Overlay from="full" onClose={() => setOpen(false)} label="添加收件人">
          <ContactPicker
            title="添加收件人"
            checkedUsers={people}
            viewEditCallback={(chosen) => {
              // Closes in either case, but replaces the people only when a list is passed. An
              // empty array is truthy, so choosing nobody clears the names.
              setOpen(false);
              if (chosen) setPeople(chosen);
            }}
          />
        </Overlay>
      )}
    </View>
  );
}

/** A search by name, without a server: it filters the list. */
function Filtered() {
  const names = ['李明', '欧阳娜娜', '张明华'];
  const list = useFilteredList({
    first: { realname: '' },
    // An empty `realname` matches all three names, because every string includes the empty string;
    // "明" leaves 李明 and 张明华. The function is async since it stands where a request would be.
    load: async ({ realname }) => names.filter((name) => name.includes(realname)),
    keyOf: (name) => name,
  });
  return (
    <View style={styles.tree}>
      <FilteredList
        title="学员"
        list={list}
        filter={{ is_realname: true }}
        searchOf={({ realname = '' }) => ({ realname })}
      >
        {(name) => <Text style={styles.card}>{name}</Text>}
      </FilteredList>
    </View>
  );
}

/**
 * A child's key is its parent's index followed by its own, so the second branch is "1" and its
 * children are "10", "11" and "12". Only "12" is disabled.
 */
const functions = ['班级管理', '学员管理与在册学员档案统计分析报表'].map((label, at) => ({
  key: `${at}`,
  label,
  children: ['查看', '新增', '删除'].map((each, index) => ({
    key: `${at}${index}`,
    label: each,
    disabled: at === 1 && index === 2,
  })),
}));

/**
 * Covers one of three leaves in the first branch and two of three in the second, so neither branch
 * is complete. The one left out of the second is the disabled "12".
 */
const some = ['00', '10', '11'];

export const pickers: GalleryEntry[] = [
  { name: 'ContactPicker', render: () => <Contacts /> },
  { name: 'FilteredList', render: () => <Filtered /> },
  {
    name: 'Tree',
    // The selection names both a leaf, "00", and the branch that holds it, "0".
    render: () => (
      <Tree treeData={functions} checkable defaultExpandAll defaultSelectedKeys={['00', '0']} treeStyle={styles.tree} />
    ),
  },
  {
    name: 'Tree, branches with a box',
    render: () => (
      <Tree treeData={functions} checkable checkBranches defaultExpandAll selectedKeys={some} treeStyle={styles.tree} />
    ),
  },
  {
    name: 'Tree with lines',
    // Only the second branch starts expanded, so an open and a closed branch can be compared.
    render: () => <Tree treeData={functions} showLine defaultExpandedKeys={['1']} treeStyle={styles.tree} />,
  },
  ...Object.keys(filters).map((name) => ({ name: `drawer: ${name}`, render: () => <Filter name={name} /> })),
];

const styles = StyleSheet.create({
  card: { padding: space.l, backgroundColor: QKColors.whiteBackground },
  tree: { height: 340, backgroundColor: QKColors.whiteBackground },
  link: { color: tone.brand, fontSize: 15 },
});
