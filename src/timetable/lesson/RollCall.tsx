/*
 * Lets a teacher mark each student of a lesson as present, on leave or absent, one by one or all
 * at once, and submits the result. The loaded students become a roll, and the teacher's marks are
 * kept apart from it and combined with it on each render. A press asks markOne or markAll for the
 * next roll, and take either stores that roll or shows the reason for a refusal. Saving needs a
 * complete roll; it then informs the timetable through viewCallback and closes the screen.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { anytime, Card, Page, QKButton, StaleGuard, StatusTag, Tap } from '@/common/controls';
import { toastShort } from '@/common/dialog';
import { useSave, useUnsaved } from '@/common/hooks';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { grown, Picture, QKColors, space, tone } from '@/common/theme';
import { SaveTeacherScheduleStudents } from '@/core/actions/teach';
import { differs } from '@/core/utils/values';
import { ABSENT, MADE_UP, ON_LEAVE, PRESENT, statusNames } from './lesson';
import { Pending } from './lessonParts';
import { isAll, isComplete, markAll, markOne, type Roll, rollBody, rollOf, withMarks } from './roll';
import { useLessonStudents } from './useLessonStudents';

/**
 * The order of the boxes, both in the batch row and beside each student. MADE_UP has no box, so a
 * student with that status has none checked and carries a tag instead.
 */
const STATUSES = [PRESENT, ON_LEAVE, ABSENT];

/** Who attended a lesson, who was on leave and who was absent. */
export function RollCall({ navigation, params: { TeachClassInfo: lesson, viewCallback } }: ScreenProps<'RollCall'>) {
  useHeader({ title: lesson.class_name });
  const { BeginDateStr = '', weekStr = '', BeginTimeStr = '', EndTimeStr = '', TeachScheduleNo = '' } = lesson;
  // The flag can be a number. Converting it keeps a 0 from being passed to the page as its foot;
  // false leaves the button out.
  const editable = !!lesson.isEdit;
  const students = useLessonStudents(lesson);
  // Rebuilt only when the rows change, so that the roll isn't computed again for each press.
  const loaded = useMemo(() => rollOf(students.rows), [students.rows]);
  // Undefined until the first accepted press. From then on it holds a whole roll, not just the
  // students that were touched.
  const [marks, setMarks] = useState<Roll>();
  // Combining at render time lets a reload bring new rows while the teacher's marks are kept in
  // their own state.
  const roll = marks ? withMarks(loaded, marks) : loaded;
  // Unsaved means that the rows differ from the loaded ones, not that a box was pressed. Marking
  // everyone present and pressing the same batch box again takes statuses 000 to 222 and back to
  // 000, so there is nothing left to lose.
  const close = useUnsaved(differs(roll.rows, loaded.rows));

  // The screen can also be opened without a callback, in which case nobody is told.
  const tellTimetable = () => viewCallback?.({ is_change: true });
  // Sends the combined roll, so students whom the teacher didn't touch go out too. An unanswered
  // request may still have been carried out, which is why that case reloads the students and the
  // unsure case tells the timetable.
  const { submit, saving } = useSave({
    save: () => SaveTeacherScheduleStudents(rollBody(roll, lesson.schedule_id)),
    done: '点名完成',
    failed: 'loginFailed',
    // The timetable hears of the change before the screen closes.
    saved: () => {
      tellTimetable();
      close();
    },
    // If it was saved, who was present can't be changed any more.
    refused: ({ unanswered }) => unanswered && students.reload(),
    unsure: tellTimetable,
  });
  // A string is the message for a refused mark and leaves the roll as it is: pressing present for
  // all when a student came as on leave gives 不可以再批量记上课. During a save a new roll is dropped, so
  // that the screen keeps showing what was sent.
  const take = (next: Roll | string) => {
    if (typeof next === 'string') toastShort(next);
    else if (!saving) setMarks(next);
  };

  // The batch boxes pass editable to markAll, which can answer with a message even for a read-only
  // roll. The boxes of a single student check editable first and do nothing when it is false.
  return (
    <Page
      scroll
      foot={editable && <QKButton caption="保存并提交" disable={!isComplete(roll)} loading={saving} onPress={submit} />}
    >
      <Card>
        <Text style={styles.time}>{`${BeginDateStr}  ${weekStr}  ${BeginTimeStr} - ${EndTimeStr}`}</Text>
        <View style={styles.about}>
          <View style={styles.line}>
            <View>
              <StatusTag text={`第${TeachScheduleNo}次上课`} look="brand" />
            </View>
            <Text style={styles.className}>{lesson.class_name}</Text>
          </View>
          <Text style={styles.quiet}>{lesson.level_name}</Text>
          <Text style={styles.quiet}>{`地址：${lesson.school_name ?? ''} ${lesson.room_name ?? ''}`}</Text>
        </View>
      </Card>
      <Card style={styles.roll}>
        <StaleGuard of={students}>
          <View style={styles.row}>
            <Text style={[styles.who, styles.name]}>批量操作：</Text>
            <View style={styles.line}>
              {STATUSES.map((status) => (
                <Box
                  key={status}
                  label={`全部${statusNames[status]}`}
                  caption={statusNames[status]}
                  checked={isAll(roll, status)}
                  onPress={() => take(markAll(roll, status, editable))}
                />
              ))}
            </View>
          </View>
          <Text style={styles.note}>学员课时数为本课程剩余课时数</Text>
          {roll.rows.map((row) => (
            <View key={row.StudentID} style={[styles.row, styles.student, row.is_Repeat && styles.namesake]}>
              <Tap
                style={styles.who}
                onPress={anytime(() =>
                  navigation.navigate('studentArchiveDetail', { currentDataModel: row, Grade: [] }),
                )}
              >
                <Text style={styles.name} numberOfLines={1}>
                  {row.RealName}
                </Text>
                <View style={styles.tags}>
                  <StatusTag
                    text={`${row.SurplusCourseNum ?? 0}课时`}
                    look={Number(row.SurplusCourseNum) > 0 ? 'quiet' : 'danger'}
                  />
                  {row.StudentStatus === MADE_UP && <StatusTag text="已补课" look="success" />}
                </View>
              </Tap>
              <View style={styles.line}>
                {STATUSES.map((status) => (
                  <Box
                    key={status}
                    label={`${row.RealName} ${statusNames[status]}`}
                    checked={row.StudentStatus === status}
                    onPress={() => editable && take(markOne(roll, row, status))}
                  />
                ))}
              </View>
            </View>
          ))}
        </StaleGuard>
        {roll.rows.length === 0 && <Pending load={students} empty="本次课没有学员" />}
      </Card>
    </Page>
  );
}

/**
 * The props of one checkbox, which holds no state: the roll decides whether it is checked.
 */
interface BoxProps {
  /**
   * Read out by a screen reader. It includes the student's name or 全部, because the box alone
   * doesn't say whom it applies to.
   */
  label: string;
  /**
   * Visible text above the box; just the batch row has it, where it serves as the column's
   * heading.
   */
  caption?: string;
  checked: boolean;
  onPress: () => void;
}

/** As high as its row, so that it is easy to hit. */
const Box = ({ label, caption, checked, onPress }: BoxProps) => (
  <Tap role="checkbox" aria-label={label} aria-checked={checked} style={styles.box} onPress={onPress}>
    {!!caption && <Text style={styles.caption}>{caption}</Text>}
    <Picture name={checked ? 'teach.ico_choice' : 'teach.ico_choice_none'} size={26} />
  </Tap>
);

/**
 * The line above a block, spread into the styles that need it.
 */
const rule = { borderTopWidth: StyleSheet.hairlineWidth, borderColor: QKColors.splitlineColor };

/**
 * A box is at least 52 wide and grows with the font, so the three need at least 156 beside the
 * name. The name's minimum width is what makes the row wrap when both no longer fit.
 */
const styles = StyleSheet.create({
  time: { fontSize: 15, lineHeight: 22, color: QKColors.default_color },
  about: { ...rule, gap: space.xs, paddingTop: space.m },
  line: { flexDirection: 'row', alignItems: 'center' },
  className: { flex: 1, marginLeft: space.s, fontSize: 16, fontWeight: '600', color: QKColors.default_color },
  quiet: { fontSize: 14, lineHeight: 20, color: QKColors.default },
  /** With a very large font, the boxes are below the name. */
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  roll: { gap: 0, paddingVertical: space.s, paddingRight: space.s },
  note: { paddingBottom: space.s, fontSize: 12, color: tone.placeholder },
  student: { ...rule, minHeight: grown(58) },
  namesake: { minHeight: grown(68) },
  who: { flex: 1, minWidth: grown(64), gap: 2 },
  name: { fontSize: 16, lineHeight: 22, color: QKColors.default_color },
  tags: { flexDirection: 'row', gap: space.xs },
  box: { width: Math.max(52, grown(30)), minHeight: 58, alignItems: 'center', justifyContent: 'center', gap: space.xs },
  caption: { fontSize: 13, color: QKColors.default },
});
