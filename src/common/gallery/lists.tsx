/*
 * Sample entries for headers, tabs, lists and tables. `slowPages` plays the server: it returns a
 * `load` function that waits, may fail, and cuts a page out of generated rows. `List` passes it to
 * `usePagedList` and draws what arrives with `RowView`. `RefreshListStates` goes without loading
 * and sets the list's state by hand.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Toast } from '@/common/dialog';
import { BarButton, CountTabBar, ScreenBar, SearchBar, SwipeTabs, TabHeader, UnreadTabHeader } from '@/common/header';
import {
  EmptyView,
  ListFooter,
  PagedListView,
  PagerBar,
  RefreshList,
  RefreshState,
  SwipeAction,
  SwipeRow,
  usePagedList,
} from '@/common/list';
import { DataTable } from '@/common/table';
import { QKColors, QKFontSizes, space, tone } from '@/common/theme';
import type { GalleryEntry } from './types';

interface Row {
  id: number;
  name: string;
}

/**
 * The first name is too long for most places, and also serves as a long title and search text
 * below.
 */
const names = [
  '澄屿教育南京市江宁区百家湖校区春季数学思维训练提高班（周六上午）',
  '李明',
  '欧阳娜娜',
  'Alexandra Montgomery',
];
/**
 * Ids start at 1 while the names repeat after four rows: index 4 has id 5 and the first name
 * again. Ids are therefore what the list uses as keys.
 */
const rowAt = (index: number): Row => ({ id: index + 1, name: names[index % names.length]! });
const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Rows as a server would send them: slowly, and every third next page fails the first time. */
function slowPages(total: number, fails: (page: number) => boolean = () => false) {
  // Pages that have already failed. The set belongs to one call of `slowPages`, so two lists don't
  // affect each other, and a newly mounted entry fails again.
  const failed = new Set<number>();
  return async (page: number) => {
    await wait(600);
    // Marked before the throw, so a second request for the same page succeeds. That lets a retry
    // be tried out.
    if (fails(page) && !failed.has(page)) {
      failed.add(page);
      // A plain object with `result` and `message`, not an `Error`, so it has no stack.
      throw { result: false, message: '网络连接失败，请检查网络设置' };
    }
    // Pages count from 1 and have 15 rows. Of 40 rows, page 3 is `slice(30, 45)`, which gives the
    // last 10; a later page is empty. `total` remains 40 on each.
    const rows = Array.from({ length: total }, (_, index) => rowAt(index)).slice((page - 1) * 15, page * 15);
    return { rows, total };
  };
}

const RowView = ({ row }: { row: Row }) => (
  <View style={styles.row}>
    <Text style={styles.name} numberOfLines={2}>
      {row.name}
    </Text>
    <Text style={styles.note}>第{row.id}行</Text>
  </View>
);

interface ListProps {
  /**
   * `total` may be missing, as in the entry with 2,000 rows, which arrive at once.
   */
  load: (page: number) => Promise<{ rows: Row[]; total?: number }>;
  pager?: boolean;
  pageSize?: number;
}

function List({ load, pager, pageSize }: ListProps) {
  const list = usePagedList<Row>({ load, pageSize, keyOf: (row) => row.id });
  // The gallery scrolls by itself, so a list inside it needs a box of fixed height; otherwise it
  // has no limit to scroll within.
  return (
    <View style={styles.box}>
      <PagedListView list={list} pager={pager}>
        {(row) => <RowView row={row} />}
      </PagedListView>
    </View>
  );
}

function RefreshListStates() {
  // Set by the texts above the list and by the list itself, which passes the next state to its two
  // refresh handlers. Nothing is loaded, so a refresh state stays until another is chosen.
  const [state, setState] = useState(RefreshState.Idle);
  // A numeric enum also maps numbers to names, so `RefreshState[each]` is the label of a state.
  // `EmptyData` is the one state that also removes the rows.
  return (
    <View style={styles.box}>
      <View style={styles.states}>
        {[0, 1, 2, 3, 4, 5].map((each) => (
          <Text key={each} style={styles.state} onPress={() => setState(each)}>
            {RefreshState[each]}
          </Text>
        ))}
      </View>
      <RefreshList
        data={state === RefreshState.EmptyData ? [] : [rowAt(0), rowAt(1)]}
        refreshState={state}
        onHeaderRefresh={setState}
        onFooterRefresh={setState}
        renderItem={({ item }) => <RowView row={item} />}
      />
    </View>
  );
}

/**
 * Built once and shared by the list with 2,000 rows and the table, which takes the first four.
 */
const many = Array.from({ length: 2000 }, (_, index) => rowAt(index));

/**
 * `slowPages` is called inside `render`, not here, so an entry that is mounted again gets a new
 * server that hasn't failed yet.
 */
export const lists: GalleryEntry[] = [
  {
    name: 'ScreenBar',
    render: () => <ScreenBar title="学期管理" right={<BarButton title="保存" onPress={() => {}} />} />,
  },
  {
    name: 'ScreenBar with a long title',
    // A long title beside a disabled button, to see that the two share the bar.
    render: () => <ScreenBar title={names[0]} right={<BarButton title="完成" disabled onPress={() => {}} />} />,
  },
  { name: 'SearchBar', render: () => <SearchBar onSearch={() => {}} onCancel={() => {}} /> },
  {
    name: 'SearchBar in a screen',
    render: () => (
      <SearchBar
        isfixedTop={false}
        defaultText={names[0]}
        placeholder="搜索便签"
        onSearch={() => {}}
        onCancel={() => {}}
      />
    ),
  },
  {
    name: 'CountTabBar',
    // Three cases of a count: 12, 0 and none at all.
    render: () => (
      <CountTabBar
        tabbarItems={[{ label: '我的审批', number: 12 }, { label: '我的流程', number: 0 }, { label: '抄送我的' }]}
        onChangeIndex={() => {}}
      />
    ),
  },
  {
    name: 'TabHeader',
    render: () => <TabHeader tabDatas={[{ title: '组织架构' }, { title: '用户分组' }]} callback={() => {}} />,
  },
  {
    name: 'UnreadTabHeader',
    render: () => (
      <ScreenBar>
        <UnreadTabHeader tabDatas={[{ title: '总部资料' }, { title: '校长专区' }]} callback={() => {}} />
      </ScreenBar>
    ),
  },
  {
    name: 'SwipeTabs',
    // The counts are 0, 37, 74, 111 and 148, so the tabs differ in width; the second one also has
    // a badge. The function below them draws the page of a tab.
    render: () => (
      <View style={styles.pages}>
        <SwipeTabs
          tabs={['教学大纲', '课件', '教具使用说明', '公开课示范视频', '家长会'].map((label, at) => ({
            label,
            count: at * 37,
            badge: at === 1 ? 3 : undefined,
          }))}
          look={{
            underlineColor: tone.brand,
            tabBarTextStyle: { fontSize: 17, color: QKColors.default },
            activeTabTextStyle: { color: tone.brand },
            tabBarStyle: { paddingTop: 13 },
          }}
        >
          {(tab) => <EmptyView first_title={tab.label} emptyWrap_style={styles.page} />}
        </SwipeTabs>
      </View>
    ),
  },
  {
    name: 'SwipeRow',
    // The first child is the row itself, the one after it the action that belongs to the swipe.
    // Their toasts differ, which shows whether a touch was taken as a press or reached the action.
    render: () => (
      <SwipeRow>
        <Pressable onPress={() => Toast.info('pressed', { seconds: 1 })}>
          <RowView row={rowAt(0)} />
        </Pressable>
        <SwipeAction title="删除" about="李雨桐" onPress={() => Toast.info('deleted', { seconds: 1 })} />
      </SwipeRow>
    ),
  },
  { name: 'paged list', render: () => <List load={slowPages(70)} /> },
  { name: 'paged list, page 2 fails once', render: () => <List load={slowPages(40, (page) => page === 2)} /> },
  { name: 'paged list, first page fails once', render: () => <List load={slowPages(40, (page) => page === 1)} /> },
  { name: 'paged list, empty', render: () => <List load={slowPages(0)} /> },
  { name: 'paged list with a pager', render: () => <List load={slowPages(37)} pager /> },
  { name: '2000 rows', render: () => <List load={async () => ({ rows: many })} pageSize={Infinity} /> },
  { name: 'RefreshList', render: () => <RefreshListStates /> },
  {
    name: 'PagerBar',
    // 12345 rows at 15 each make exactly 823 pages, enough to see wide numbers. The handler does
    // nothing and `pageIndex` is fixed, so the bar stays on its page.
    render: () => <PagerBar pageIndex={1} pageSize={15} data_list_total={12345} onPageIndexChange={() => {}} />,
  },
  {
    name: 'DataTable',
    // The columns add up to 150 + 5 × 60 = 450, wider than a phone, so that there is something to
    // scroll beside the fixed one. A cell is the id times the week: 20 for row 4 in week 5.
    render: () => (
      <DataTable
        fixed={1}
        rows={many.slice(0, 4)}
        columns={[
          { title: '班级', width: 150, cell: (row) => row.name },
          ...[1, 2, 3, 4, 5].map((n) => ({ title: `第${n}周`, width: 60, cell: (row: Row) => row.id * n })),
        ]}
      />
    ),
  },
  { name: 'ListFooter', render: () => <ListFooter isLoading /> },
  { name: 'EmptyView', render: () => <EmptyView first_title="没有搜索到你想要的数据！" second_title="换个词试试" /> },
];

const styles = StyleSheet.create({
  box: { height: 420, backgroundColor: QKColors.whiteBackground },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    padding: space.m,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: QKColors.splitlineColor,
  },
  name: { flex: 1, fontSize: QKFontSizes.normal, color: QKColors.default_color },
  note: { fontSize: QKFontSizes.content, color: tone.placeholder },
  pages: { height: 320, backgroundColor: QKColors.whiteBackground },
  page: { width: '100%', height: 220 },
  states: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, padding: space.s },
  state: { color: tone.brand },
});
