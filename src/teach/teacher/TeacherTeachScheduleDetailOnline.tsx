/*
 * Shows an online lesson according to its phase: a preview and a countdown before the classroom
 * opens, a button for joining while it is open, and comments and parents' advice once it is over.
 * The phase isn't stored but worked out on each render from the lesson and the current time, and
 * `useLessonClock` provides the renders. Both ways into the classroom go through `enter`, which
 * adds the shared parameters and waits briefly before it navigates.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { Card, Page, QKButton } from '@/common/controls';
import { alert } from '@/common/dialog';
import { ScreenBar } from '@/common/header';
import type { ScreenProps } from '@/common/navigation';
import { QKWHs, radius, tone } from '@/common/theme';
import type { RootState } from '@/core/store';
import type { TeachRecord } from '@/core/store/teachRecords';
import { QKI18n } from '@/core/text';
import { lessonMinutes } from '@/core/utils/lessons';
import { openOutside } from '../classroom';
import { countdownText, isValidClassRoom } from '../lessonTime';
import { Arrow, text } from '../parts/look';
import { Waiting } from '../parts/Waiting';
import { byComment, coursewareOf } from '../rules';
import { useLessonOverview } from '../stored';
import { Homework, LessonLine, Objectives, Students } from './sections';

/**
 * Applies to the preview and to the lesson itself, as both are opened by `enter`.
 */
const CLASSROOM_AFTER_MS = 700;

/** The classroom calls this when the teacher leaves. This screen doesn't need it. */
const exitVirtualClassRoom = () => {};

/** Re-renders every second until the lesson is over. */
function useLessonClock(lesson: TeachRecord) {
  // The value is of no interest; setting a different one is what makes the screen render again.
  const [, tick] = useState(0);
  useEffect(() => {
    // A lesson that is already over gets no timer. Without a `MaxEnd` the timer stops after its
    // first tick.
    const { btnEnable, MaxEnd = 0 } = isValidClassRoom(lesson, Date.now());
    if (!btnEnable) return;
    const time_limit_timer = setInterval(() => {
      // Comes before the check so that there is still a render after `MaxEnd`; otherwise the
      // screen could stay in the phase before the end.
      tick(Date.now());
      if (Date.now() >= MaxEnd) clearInterval(time_limit_timer);
    }, 1000);
    // Stops the timer when the teacher leaves the screen or the lesson changes.
    return () => clearInterval(time_limit_timer);
  }, [lesson]);
}

/** An online lesson: preparation before it opens, the button to join it, and the comments afterwards. */
export function TeacherTeachScheduleDetailOnline(props: ScreenProps<'teacherTeachScheduleDetailOnline'>) {
  const { navigation, params } = props;
  const { overview, request } = useLessonOverview(params.teachRecordInfo.teach_schedule_id);
  const uid = useSelector((state: RootState) => state.user.userInfo?.uid);
  // Uses the lesson from the parameters, which is there before the overview is. Reloading the
  // overview doesn't replace it, so the timer isn't restarted.
  useLessonClock(params.teachRecordInfo);
  const bar = <ScreenBar title={params.teachRecordInfo.teach_name} />;
  if (!overview)
    return (
      <Page bar={bar}>
        <Waiting request={request} />
      </Page>
    );

  const lesson = overview.schedule_info;
  const { canJoinIn, btnEnable, begin = 0 } = isValidClassRoom(lesson, Date.now());
  // `btnEnable` holds until the lesson is over and `canJoinIn` while the classroom is open, so the
  // first without the second means that it hasn't opened yet.
  const isBefore = btnEnable && !canJoinIn;
  // Milliseconds until the beginning, worked out anew on each render: 90 seconds before,
  // `countdownText` gets about 90000.
  const time_limit = countdownText(begin - Date.now());
  const courseware = coursewareOf(lesson.tasks);
  const students = byComment(overview.student_teach_records);
  // The card has room for one text, so it takes the first in the order of `byComment`. The screen
  // behind it lists the rest.
  const advice = students.find((student) => student.parent_evaluate_content)?.parent_evaluate_content;

  // The lesson's schedule id serves as the channel name. `more` is spread last and would win over
  // a shared parameter of the same name.
  const enter = (route: string, more: object) => {
    const courseInfo = { id: courseware?.resPackageID };
    const shared = { courseInfo, channelName: lesson.teach_schedule_id, uid, exitCallback: exitVirtualClassRoom };
    setTimeout(() => openOutside(navigation, route, { ...shared, ...more }), CLASSROOM_AFTER_MS);
  };
  const goViewVirtualClassRoomPreView = () =>
    enter('VirtualClassRoomPreView', { isTeacher: true, taskId: courseware?.taskId });
  const goVirtualClassRoom = () => {
    // Checked again on the press, because the button shows the state of the last render, which can
    // be out of date. If joining is no longer possible, the teacher sees the reason.
    const window = isValidClassRoom(lesson, Date.now());
    if (!window.canJoinIn) return void alert(QKI18n.get('tip'), window.message);
    // Turns minutes into seconds: 45 becomes 2700.
    const duration = lessonMinutes(lesson.periods) * 60;
    enter('VirtualClassRoomHome', { beginTime: new Date(begin), duration, classMembers: lesson.classMembers });
  };

  // Before the lesson the foot is there even without courseware, with the preview disabled. While
  // the classroom is open it needs courseware, and the preview stays in its half but is disabled.
  // Afterwards there is no foot.
  const foot = (isBefore || (canJoinIn && courseware)) && (
    <>
      <QKButton
        look="outlined"
        caption={QKI18n.get('PreView')}
        disable={!isBefore || !courseware}
        style={styles.half}
        onPress={goViewVirtualClassRoomPreView}
      />
      {isBefore ? (
        <Text role="timer" style={[styles.half, styles.countdown]}>
          {time_limit}
        </Text>
      ) : (
        <QKButton caption={QKI18n.get('JoinClassRoom')} style={styles.half} onPress={goVirtualClassRoom} />
      )}
    </>
  );
  // Objectives and homework receive the request just in the phase before the classroom opens.
  return (
    <Page scroll bar={bar} foot={foot}>
      <LessonLine overview={overview} />
      <Objectives overview={overview} request={isBefore ? request : undefined} />
      <Homework overview={overview} request={isBefore ? request : undefined} />
      {!btnEnable && (
        <>
          <Card
            title={QKI18n.get('Review_after_class')}
            icon="teach.class_comment"
            right={<Arrow />}
            onPress={() => navigation.navigate('TeacherCommentStudentList', { teachRecordInfo: overview })}
          >
            <Students students={students} ticked />
          </Card>
          <Card
            title={QKI18n.get('advice_to_me')}
            icon="teach.class_message"
            right={<Arrow />}
            onPress={() => navigation.navigate('TeacherParentEvalConentList', { teachRecordInfo: overview })}
          >
            <Text style={advice ? text.running : text.faint} numberOfLines={3}>
              {advice ?? QKI18n.get('no_suggestion')}
            </Text>
          </Card>
        </>
      )}
    </Page>
  );
}

/**
 * The line height equals that of a button, which centres the countdown vertically and makes it as
 * tall as its neighbour. Digits of equal width keep the text from shifting as it counts.
 */
const styles = StyleSheet.create({
  half: { flexGrow: 1, flexShrink: 1, flexBasis: '50%' },
  countdown: {
    overflow: 'hidden',
    borderRadius: radius.m,
    backgroundColor: tone.brandSoft,
    fontSize: 18,
    lineHeight: QKWHs.buttonHeight,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
    color: tone.brand,
  },
});
