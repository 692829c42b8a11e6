/*
 * Shows one student from the search results and offers the changes that can be made. A button does
 * not navigate by itself: it passes its mode and the present entry to viewCallback, and the search
 * results screen opens the matching form. The entry is followed through the list given in the
 * params, so a reload of the search also reaches this screen.
 */
import { StyleSheet, Text } from 'react-native';
import { Page, StaleGuard, Tap } from '@/common/controls';
import { useFollowedRow } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { Facts } from '@/common/record';
import { Picture, type PictureName, QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { EntryHead } from './EntryHead';
import { type ChangeMode, coursesOf } from './entry';

/**
 * The order here is the order of the buttons. The mode is also what the search results screen
 * turns into a route, so a new mode needs a route there.
 */
const actions: [ChangeMode, string, PictureName][] = [
  ['changeClass', '转班', 'icons.transaction_class_transfer'],
  ['retreatClass', '退班', 'icons.transaction_return_class'],
  ['offClass', '休学', 'icons.transaction_rest'],
  ['changeSchool', '转校区', 'icons.transaction_change_school'],
];

/** A student found by the search, with buttons for the four changes. After each, the next starts from the new data. */
export function ChangesStudentView({ params }: ScreenProps<'changes_studentViewDetail'>) {
  const { currentDataModel, viewCallback, list } = params;
  const [entry, state] = useFollowedRow(currentDataModel, list);
  const { user, student, schoolName } = entry.Student ?? {};
  // The last argument is false because opening a form has changed nothing yet. The form itself
  // later reports true, which reloads the search.
  const buttons = actions.map(([mode, title, icon]) => (
    <Tap key={mode} style={styles.action} onPress={() => viewCallback?.(mode, entry, false)}>
      <Picture name={icon} size={26} />
      <Text style={styles.title}>{QKI18n.get(title)}</Text>
    </Tap>
  ));
  // A student who is no longer among the results gets an explanation in place of the buttons, so
  // no change can start from the outdated entry.
  const foot = state.gone ? (
    <Text style={styles.gone}>搜索结果中已没有该学员，可能已退学或转到其他校区</Text>
  ) : (
    <StaleGuard of={state}>{buttons}</StaleGuard>
  );
  return (
    <Page scroll foot={foot}>
      <EntryHead entry={entry} />
      <Facts
        facts={[
          ['联系电话', user?.mobile],
          ['校区', schoolName],
          ['学习课程', coursesOf(entry)],
          ['备注', student?.Remark],
        ]}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  action: { flex: 1, alignItems: 'center', gap: space.xs, paddingVertical: 2 },
  title: { fontSize: 13, color: QKColors.default_color },
  gone: { flex: 1, paddingVertical: space.m, fontSize: 14, textAlign: 'center', color: tone.placeholder },
});
