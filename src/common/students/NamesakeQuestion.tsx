/*
 * Shows the registered students of the same name as a radio table and asks whether the new student
 * is one of them. "否" answers at once with nothing. "是" first loads the chosen student's stored
 * data and answers with that, so the parent can combine it with the input. The parent saves and
 * decides when the question disappears; until then it stays open and can be answered again.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { QKButton, Tap } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { type KnownStudent, type LoadKnown, useKnownStudent } from './useKnownStudent';

/** A registered student with the same name. */
export interface Namesake {
  /**
   * Also the key of the row, so it must be unique within the list.
   */
  userId: string;
  realName: string;
  phone: string;
}

interface Props {
  students: Namesake[];
  /**
   * True while the parent saves. Both buttons are then disabled, as they are while a student is
   * being loaded.
   */
  busy: boolean;
  /** See `useKnownStudent`. */
  load: LoadKnown;
  /**
   * Called with the registered student, or with nothing for a new one. When saving, include what is `stored` of them:
   * the form only has what was entered.
   */
  onAnswer: (student?: KnownStudent) => void;
}

/** Asks whether the new student is one of the registered ones with the same name. */
export function NamesakeQuestion({ students, busy, load, onAnswer }: Props) {
  // Nothing is preselected, so the user has to pick a row before "是" has an effect. The row is
  // compared by identity: if the parent passed new objects for the same students, no row would
  // appear marked.
  const [chosen, setChosen] = useState<Namesake>();
  const loadKnown = useKnownStudent(load);
  const [isOneOfThem, loading] = useSingleFlight(async () => {
    // The button stays enabled without a choice, and this message says what is needed.
    if (!chosen) return toastShort('请从列表中选择学员');
    const known = await loadKnown(chosen);
    // If loading gave nothing, no answer is sent. Answering without a student would mean "new" and
    // could register the same person twice.
    if (known) onAnswer(known);
  });
  return (
    <View style={styles.content}>
      <Text style={styles.question}>该姓名学员基本信息已存在，请选择确认列表中学员信息是否是同一学员？</Text>
      <View style={styles.table} role="radiogroup">
        <View style={[styles.row, styles.head]}>
          <Text style={styles.mark}>选择</Text>
          <Text style={styles.cell}>姓名</Text>
          <Text style={styles.cell}>手机号</Text>
        </View>
        {students.map((student) => (
          <Tap
            row
            key={student.userId}
            role="radio"
            aria-checked={student === chosen}
            style={styles.row}
            onPress={() => setChosen(student)}
          >
            <View style={styles.mark}>
              <Picture name={student === chosen ? 'teach.ico_choice' : 'teach.ico_choice_none'} size={20} />
            </View>
            <Text style={styles.cell}>{student.realName}</Text>
            <Text style={styles.cell}>{student.phone}</Text>
          </Tap>
        ))}
      </View>
      <View style={styles.buttons}>
        <QKButton
          caption="否"
          disable={busy || loading}
          look="outlined"
          style={styles.button}
          onPress={() => onAnswer()}
        />
        <QKButton caption="是" disable={busy || loading} style={styles.button} onPress={isOneOfThem} />
      </View>
    </View>
  );
}

/**
 * The mark and cell styles are shared by the heading and the rows, which keeps the columns
 * aligned.
 */
const styles = StyleSheet.create({
  content: { padding: space.xs, gap: space.l },
  question: { fontSize: 15, lineHeight: 23, color: QKColors.default_color },
  table: { overflow: 'hidden', borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingVertical: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  head: { backgroundColor: tone.field },
  mark: { width: 64, alignItems: 'center', fontSize: 14, color: QKColors.default, textAlign: 'center' },
  cell: { flex: 1, paddingHorizontal: space.xs, fontSize: 15, color: QKColors.default_color },
  buttons: { flexDirection: 'row', gap: space.m },
  button: { flex: 1 },
});
