/*
 * Draws 2,000 cards in one paged list whose rows are already in memory, so that scrolling is
 * measured without waiting for a server.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, ItemCard, StatusTag } from '@/common/controls';
import { PagedListView, usePagedList } from '@/common/list';
import { QKColors, space } from '@/common/theme';

/**
 * Built once, outside the component. The names have six lengths that repeat every six rows, so
 * neighbouring cards differ.
 */
const people = Array.from({ length: 2000 }, (_, index) => ({
  id: index + 1,
  name: '李明欧阳娜张晓宇'.slice(index % 6),
}));

/** A list of 2,000 cards such as screens draw them, to measure how it scrolls (`npm run bench`). */
export function ManyRows() {
  // `load` ignores the page number and returns everything. `pageSize` and `total` are both 2000,
  // so the first page is also the last.
  const list = usePagedList({
    load: async () => ({ rows: people, total: people.length }),
    pageSize: people.length,
    keyOf: ({ id }) => id,
  });
  return (
    <PagedListView list={list}>
      {({ id, name }) => (
        <ItemCard
          onTouch={() => {}}
          renderHeader={() => (
            <View style={styles.header}>
              <Avatar name={name} size={44} />
              <Text style={styles.name}>{name}的请假申请</Text>
              <StatusTag text="待审批" />
            </View>
          )}
          renderBody={() => <Text style={styles.text}>第 {id} 行：家里有事，请假两天，课程已和王老师调换。</Text>}
        />
      )}
    </PagedListView>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flex: 1, fontSize: 16, color: QKColors.default_color },
  text: { fontSize: 14, color: QKColors.default_color },
});
