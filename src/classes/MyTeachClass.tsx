/*
 * Lists a teacher's terms as cards with three totals each, and opens the classes of the term that
 * is tapped. The terms are loaded through the shared paged list but arrive in a single reply. The
 * tapped term itself becomes the parameters of the next screen, so its fields have to match what
 * that screen expects.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { PagedListView, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { QKColors, radius, space, tone } from '@/common/theme';
import { myTeachClassByTerm } from '@/core/actions/teachClass';
import { QKI18n } from '@/core/text';

/** A teacher's totals for one term. */
export interface TermSummary {
  /**
   * May be missing in practice, and the card then shows the label without a name.
   */
  quarterFullName: string;
  totalClass: number;
  totalStudent: number;
  totalCourse: number;
  /**
   * Identifies the card in the list and goes on to the class list, as the teacher's id does.
   */
  QuarterID: string;
  teacherId: string;
}

/** The teacher's terms with their totals; a tap shows the classes. */
export function MyTeachClass({ navigation, params }: ScreenProps<'myTeachClass'>) {
  // Nothing is edited here, so the list is marked as read-only.
  const terms = usePagedList<TermSummary>({
    // The page index is ignored because one reply brings all the terms. The unlimited page size
    // fits that: no reply can fill a page, so a full page never suggests that more follow. Opened
    // without parameters, the screen asks with no particular term.
    load: () => myTeachClassByTerm({ quarterId: params?.quarterId }),
    pageSize: Number.POSITIVE_INFINITY,
    // Each term appears once, so its id can serve as the key.
    keyOf: (term) => term.QuarterID,
    readOnly: true,
  });
  return (
    <PagedListView list={terms} style={styles.page}>
      {(term) => (
        <Tap row style={styles.card} onPress={() => navigation.navigate('myTeachClassList', term)}>
          <Text style={styles.term}>{`学期: ${term.quarterFullName ?? ''}`}</Text>
          <View style={styles.totals}>
            <Total count={term.totalClass} caption="带班数" />
            <Total count={term.totalStudent} caption="学生数" />
            <Total count={term.totalCourse} caption="课次数" />
          </View>
        </Tap>
      )}
    </PagedListView>
  );
}

/**
 * One number above its translated caption; the three of them share the width of the card equally.
 */
const Total = ({ count, caption }: { count: number; caption: string }) => (
  <View style={styles.total}>
    <Text style={styles.count}>{count}</Text>
    <Text style={styles.caption}>{QKI18n.get(caption)}</Text>
  </View>
);

const styles = StyleSheet.create({
  page: { backgroundColor: QKColors.bodybj },
  card: {
    marginHorizontal: space.m,
    marginTop: space.m,
    padding: space.l,
    gap: space.l,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  term: { fontSize: 15, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  totals: {
    flexDirection: 'row',
    paddingTop: space.l,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  total: { flex: 1, alignItems: 'center', gap: space.xs },
  count: { fontSize: 22, fontWeight: '600', color: tone.brand },
  caption: { fontSize: 13, color: tone.placeholder },
});
