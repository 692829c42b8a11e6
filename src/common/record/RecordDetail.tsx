import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { StaleGuard } from '@/common/controls';
import { BarButton } from '@/common/header';
import { type FollowedRows, useFollowedRow } from '@/common/list';
import { useHeader, useNavigation } from '@/common/navigation';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { Facts } from './Facts';
import type { RecordKind, Report } from './kind';
import { RecordForm } from './RecordForm';
import { useLists } from './useLists';

/** The parameters of a detail route. All others are lists of options. */
export interface RecordParams<Row = Wire> {
  currentDataModel: Row;
  viewCallback: Report;
  /** The list that the record is a row of. */
  followed?: FollowedRows<Row>;
  [list: string]: Wire;
}

/** The record of a detail screen, with its edit button and form. After a change, it returns to the reloaded list. */
export function useOpenedRecord<Row, Values extends object>(kind: RecordKind<Row, Values>) {
  const navigation = useNavigation();
  const { currentDataModel, viewCallback, followed, ...brought } = navigation.state.params as RecordParams<Row>;
  const [row, state] = useFollowedRow(currentDataModel, followed);
  const [editing, setEditing] = useState(false);
  const lists = useLists(kind, brought).listsNow();
  const report: Report = (result) => {
    setEditing(false);
    if (!result?.is_changed) return;
    viewCallback?.({ is_changed: true });
    navigation.goBack();
  };
  return {
    row,
    /** For a `StaleGuard` around other buttons that need the present record. */
    state,
    lists,
    editButton: kind.canEdit?.(row) !== false && (
      <StaleGuard of={state}>
        <BarButton title={QKI18n.get(kind.editAdds ? 'Create' : 'Edit')} onPress={() => setEditing(true)}>
          <Picture name={kind.editAdds ? 'icons.add' : 'icons.edit'} size={22} style={styles.icon} />
        </BarButton>
      </StaleGuard>
    ),
    form: editing && <RecordForm of={kind} row={row as Partial<Row>} lists={lists} viewCallback={report} />,
  };
}

/** The read-only page of a record. */
export function RecordDetail<Row, Values extends object>({ of: kind }: { of: RecordKind<Row, Values> }) {
  const { row, state, lists, editButton, form } = useOpenedRecord(kind);
  useHeader({ headerRight: () => editButton });

  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <StaleGuard of={state}>
        {kind.above?.(row, lists)}
        {kind.facts && <Facts facts={kind.facts(row, lists)} />}
        {kind.below?.(row, lists)}
      </StaleGuard>
      {kind.notes?.(row).map((note) => (
        <Text key={note} style={styles.note}>
          {note}
        </Text>
      ))}
      {form}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { padding: space.m, gap: space.m },
  icon: { tintColor: tone.brand },
  note: { fontSize: 12, color: tone.placeholder, paddingHorizontal: space.l },
});
