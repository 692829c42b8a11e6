/*
 * Draws the parts of a lesson from one loaded overview: a line with place and time, cards for
 * goals and homework, and a grid of the students. The two cards differ from plain text only if
 * they get a `request`: then a link appears that opens an editor on another screen. The link hands
 * `request.reload` on to that editor, so the editor needs no knowledge of how the lesson was
 * loaded. None of the parts loads or saves anything itself.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, Card, PillButton, StaleGuard } from '@/common/controls';
import { useNavigation } from '@/common/navigation';
import { GridCell, PeopleGrid } from '@/common/people';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import type { StudentTeachRecord, TeachOverview } from '@/core/store/teachRecords';
import { QKI18n } from '@/core/text';
import { periodsText } from '@/core/utils/lessons';
import { CardLink, text } from '../parts/look';
import { exercisesOf, nameOf } from '../rules';
import type { LessonRequest } from '../stored';

interface Props {
  overview: TeachOverview;
  /** Set if the lesson can be edited: the request that loads it. */
  request?: LessonRequest;
}

interface LineProps extends Pick<Props, 'overview'> {
  /** Shown before the time. */
  label?: string;
  /**
   * Drawn under the time, in the same column.
   */
  children?: ReactNode;
}

/** Place, duration and time of a lesson. */
export const LessonLine = ({
  overview: { schedule_info },
  label = `${QKI18n.get('ClassTime')}：`,
  children,
}: LineProps) => (
  <View style={styles.line}>
    <Text style={text.name}>{`${schedule_info.position ?? ''} ${periodsText(schedule_info.periods)}`.trim()}</Text>
    <Text style={text.beside}>{label + (schedule_info.plan_begin_time ?? '')}</Text>
    {children}
  </View>
);

/**
 * An empty string counts as missing, like undefined: `||` and the choice of style test the same
 * thing, so the hint always appears in the faint style.
 */
const Written = ({ children }: { children?: string }) => (
  <Text style={children ? text.running : text.faint} selectable>
    {children || QKI18n.get('No_content')}
  </Text>
);

interface EditProps {
  request?: LessonRequest;
  /**
   * Says what is edited, because the links all have the same visible title.
   */
  label: string;
  onPress: (reload: () => void) => void;
}

/**
 * Without a request this yields undefined, which React draws as nothing, so a card can pass the
 * element as `right` in either case.
 */
const EditLink = ({ request, label, onPress }: EditProps) =>
  request && (
    <StaleGuard of={request}>
      <CardLink title={QKI18n.get('Edit')} label={label} onPress={() => onPress(request.reload)} />
    </StaleGuard>
  );

export function Objectives({ overview: { schedule_info }, request }: Props) {
  const navigation = useNavigation();
  // `reload` travels as a parameter because the editor is a screen of its own and can't reach the
  // request.
  const editObjectives = (reload: () => void) =>
    navigation.navigate('TeacherObjectivesInput', { scheduleInfo: schedule_info, reload });
  return (
    <Card
      title={QKI18n.get('Learning_goal')}
      icon="teach.class_target"
      right={<EditLink request={request} label="编辑学习目标" onPress={editObjectives} />}
    >
      <Written>{schedule_info.objectives}</Written>
    </Card>
  );
}

/**
 * The written exercises and the online tasks don't depend on each other: a lesson with two online
 * exercises and no text shows the "no content" hint with the button below it.
 */
export function Homework({ overview, request }: Props) {
  const navigation = useNavigation();
  const { exercises, tasks } = overview.schedule_info;
  const viewHomeworks = () => navigation.navigate('TeacherOnlineHomeworkList', { teachRecordInfo: overview });
  // Compared with 0 before it decides about the button: a bare `count &&` would hand the number 0
  // to a View, and React Native accepts text only inside a Text.
  const count = exercisesOf(tasks).length;
  const editExercises = (reload: () => void) =>
    navigation.navigate('TeacherExercisesInput', { scheduleInfo: overview.schedule_info, reload });
  return (
    <Card
      title={QKI18n.get('homework')}
      icon="teach.class_assignment"
      right={<EditLink request={request} label="编辑课后作业" onPress={editExercises} />}
    >
      <Written>{exercises}</Written>
      {count > 0 && (
        <View style={styles.centred}>
          <PillButton title={`${QKI18n.get('Exercises')}(${count})`} onPress={viewHomeworks} />
        </View>
      )}
    </Card>
  );
}

/** The students' pictures. With `ticked`, those who have a comment are marked. */
export const Students = ({ students, ticked }: { students: StudentTeachRecord[]; ticked?: boolean }) => (
  <PeopleGrid people={[]}>
    {students.map((student) => (
      <GridCell key={student.teach_record_id} name={nameOf(student)}>
        <Avatar name={nameOf(student)} picture={student.student_info?.icon} size={46} color={tone.person} />
        {ticked && Number(student.teacher_khdp_status) === 1 && (
          <Picture name="teach.ico_selected" size={18} alt="已点评" style={cornerMark} />
        )}
      </GridCell>
    ))}
  </PeopleGrid>
);

/** A mark at the corner of a picture. */
export const cornerMark = {
  position: 'absolute',
  top: -2,
  right: -4,
  borderRadius: radius.round,
  backgroundColor: QKColors.whiteBackground,
} as const;

const styles = StyleSheet.create({
  line: { alignItems: 'flex-start', gap: space.xs, padding: space.xs },
  centred: { alignItems: 'center' },
});
