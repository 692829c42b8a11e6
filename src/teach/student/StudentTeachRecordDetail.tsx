/*
 * Shows one lesson with its goal, exercises, teacher's comment and parents' evaluation below a
 * coloured band. The screen requests the lesson but draws the copy in the store, so an earlier
 * copy appears at once and changes made elsewhere show up too. A clock check reveals the last two
 * cards when the lesson ends. The scroll offset picks one of three looks for the bar that lies
 * over the content.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Avatar, Card, Page, PillButton, StaleGuard, StatusTag } from '@/common/controls';
import { BAR_HEIGHT, BarButton, LightStatusBar, ScreenBar } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { type ScreenProps, useNavigation } from '@/common/navigation';
import { brandBand, Picture, QKColors, QKWHs, space, tone } from '@/common/theme';
import { getStudentTeachRecordDetail } from '@/core/actions/teach';
import { call } from '@/core/operation';
import type { TeachRecord } from '@/core/store/teachRecords';
import { QKI18n } from '@/core/text';
import { converWeek, dateFormat, dayText } from '@/core/utils/dates';
import { getTeachLocalDate, periodsText } from '@/core/utils/lessons';
import { isOver, monthAndDay } from '../lessonTime';
import { Attachments } from '../parts/Attachments';
import { Evaluation } from '../parts/Evaluation';
import { layout, text } from '../parts/look';
import { Waiting } from '../parts/Waiting';
import { exercisesOf, hasComment, isDone } from '../rules';
import { useStoredLesson } from '../stored';
import { teacherName } from './teacherName';

/**
 * The band's height without the status bar: a window 395 wide gives 250.
 */
const BAND = QKWHs.width_window / 1.58;
/** The scroll distance after which the bar turns white. */
const CLEAR = BAND - 80 * QKWHs.scale_rx;

type BarGround = 'clear' | 'brand' | 'white';
/**
 * With a band of 250 and a scale of 1, `CLEAR` is 170: offset 0 is clear, 100 is brand and 170 is
 * already white. The larger limit has to be tested first, since offsets beyond it are above 0 too.
 */
const groundAt = (offset: number): BarGround => (offset >= CLEAR ? 'white' : offset > 0 ? 'brand' : 'clear');

/**
 * Ends the title with exactly one colon: "Goal" and "Goal:" both become "Goal:", because the
 * pattern also matches the empty end of a text.
 */
const titleOf = (key: string) => QKI18n.get(key).replace(/:?$/, ':');

/** Also turns true while the screen is open. */
function useIsOver(lesson: TeachRecord) {
  // The first value is computed at once, so a lesson that is already over shows all its cards in
  // the first render.
  const [over, setOver] = useState(() => isOver(lesson, Date.now()));
  // Checks every second until the lesson is over. The change of `over` then runs the cleanup, and
  // no new timer starts, so the value never turns back to false.
  useEffect(() => {
    if (over) return;
    const timer = setInterval(() => setOver(isOver(lesson, Date.now())), 1000);
    return () => clearInterval(timer);
  }, [lesson, over]);
  return over;
}

/** A lesson as the student and the parents see it. Comment and evaluation appear when it is over. */
export function StudentTeachRecordDetail({ navigation, params }: ScreenProps<'StudentTeachRecordDetail'>) {
  const { teach_record_id, teach_schedule_id, teach_name } = params.teachRecordInfo;
  const request = useLoaded(() => call(getStudentTeachRecordDetail(teach_record_id, teach_schedule_id)));
  // May be undefined on a first visit, until the request has put the lesson into the store.
  const lesson = useStoredLesson(params.teachRecordInfo);
  // Holds the look and not the offset, so scrolling renders the screen again only when a limit is
  // crossed.
  const [ground, setGround] = useState<BarGround>('clear');
  // Uses the record from the route, which is there before the stored lesson. The hook also has to
  // stay above the early return, because React needs the same hooks in each render.
  const over = useIsOver(params.teachRecordInfo);
  if (!lesson)
    return (
      <Page bar={<ScreenBar title={teach_name} />}>
        <Waiting request={request} />
      </Page>
    );

  const exercises = exercisesOf(lesson.tasks);
  const done = exercises.filter(isDone).length;
  // Hands over the stored lesson, and `reload` so that the form can have this screen's request
  // repeated.
  const evaluate = () =>
    navigation.navigate('StudentParentSuggest', { teachRecordInfo: lesson, reload: request.reload });
  // With 2 of 3 tasks done the button reads 2/3, and the tag appears at 3/3. The check for more
  // than 0 matters: without exercises, 0 would equal 0 and count as complete.
  const progress = exercises.length > 0 && (
    <View style={[layout.row, styles.pills]}>
      <PillButton
        title={`${QKI18n.get('Exercises_Completed')}${done}/${exercises.length}`}
        onPress={() => navigation.navigate('StudentOnlineHomeworkList', { teachRecordInfo: lesson })}
      />
      {done === exercises.length && (
        <StatusTag text={QKI18n.get('Exercises_Repeat')} look="success" style={styles.tag} />
      )}
    </View>
  );
  // Swaps the button for the evaluation itself, so an evaluated lesson offers no second form.
  const evaluated = !!lesson.parent_evaluate_content;
  // The header comes after the scroll view because later siblings are drawn on top. It takes no
  // room in the page, so the band's own padding has to keep its text clear of it.
  return (
    <Page>
      <ScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setGround(groundAt(nativeEvent.contentOffset.y))}
      >
        <Band lesson={lesson} />
        <View style={styles.cards}>
          <Card title={titleOf('Learning_goal')} icon="teach.class_target">
            <Written>{lesson.objectives}</Written>
          </Card>
          <Card title={titleOf('Exercises')} icon="teach.class_assignment" right={progress}>
            <Written>{lesson.exercises}</Written>
          </Card>
          {over && (
            <Card title={titleOf('TeacherComment')} icon="teach.class_comment">
              <Written>{lesson.teacher_evaluate_content}</Written>
              <Attachments items={lesson.attachments_khdp} />
              {!hasComment(lesson) && <Text style={text.faint}>{QKI18n.get('CommentTeacherNO')}</Text>}
            </Card>
          )}
          {over && (
            <Card
              title={titleOf('CommentTeacher')}
              icon="teach.class_message"
              right={
                !evaluated && (
                  <StaleGuard of={request}>
                    <PillButton title={QKI18n.get('CommentSubmit')} onPress={evaluate} />
                  </StaleGuard>
                )
              }
            >
              {evaluated && <Evaluation of={lesson} label={QKI18n.get('Teacher')} />}
            </Card>
          )}
        </View>
      </ScrollView>
      <LessonRecordHeader headerTitle={teach_name} ground={ground} />
    </Page>
  );
}

/**
 * Draws nothing for blank text, nor for text equal to the translated "No content" message, so a
 * card then shows just its title.
 */
const Written = ({ children = '' }: { children?: string }) =>
  !['', QKI18n.get('No_content')].includes(children.trim()) && (
    <Text style={text.running} selectable>
      {children}
    </Text>
  );

function Band({ lesson }: { lesson: TeachRecord }) {
  const statusBar = useSafeAreaInsets().top;
  // The start in local time; weekday and clock time below are both taken from it.
  const begin = getTeachLocalDate(lesson).plan_begin_time;
  // An empty result skips the whole date line, including the call of `getDay`, while the row
  // itself stays.
  const date = dayText(begin);
  return (
    <View
      style={[styles.band, brandBand, { minHeight: BAND + statusBar, paddingTop: statusBar + BAR_HEIGHT + space.m }]}
    >
      <Text style={styles.date}>
        {date && `${monthAndDay(date)} ${converWeek(begin.getDay())} ${dateFormat(begin, 'hh:mm')}`}
      </Text>
      <Text style={styles.light}>{`${lesson.teach_schedule_no ?? ''} ${periodsText(lesson.periods)}`}</Text>
      <View style={[layout.row, styles.teacher]}>
        <Avatar name={lesson.teacher_info?.name} picture={lesson.teacher_info?.icon} size={35} color={tone.person} />
        <Text style={styles.light}>{teacherName(lesson)}</Text>
      </View>
    </View>
  );
}

/**
 * Transparent over the coloured header, then in its colour to cover the text that scrolls below, and white once the
 * header is out of view.
 */
function LessonRecordHeader({ headerTitle, ground }: { headerTitle: string; ground: BarGround }) {
  const navigation = useNavigation();
  // Once white, the standard bar with its own title is enough. Returning here also leaves only
  // 'clear' and 'brand' for the style lookup below.
  if (ground === 'white') return <ScreenBar title={headerTitle} style={styles.bar} />;
  const back = (
    <BarButton title="返回" onPress={() => navigation.goBack()}>
      <Picture name="icons.android_return" size={22} style={styles.arrow} />
    </BarButton>
  );
  // `ground` is used as a style name, so the entries `clear` and `brand` have to keep the names of
  // the type's values.
  return (
    <ScreenBar left={back} style={[styles.bar, styles[ground]]}>
      <LightStatusBar />
      <Text style={styles.title} numberOfLines={1} role="heading">
        {headerTitle}
      </Text>
    </ScreenBar>
  );
}

/**
 * The negative margin of `cards` pulls the first card `space.xl` up over the band. The band's
 * bottom padding is twice that, which leaves one `space.xl` between the teacher's name and the
 * card.
 */
const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, right: 0 },
  clear: { backgroundColor: 'transparent', borderBottomColor: 'transparent' },
  brand: { backgroundColor: tone.brand, borderBottomColor: tone.brand },
  arrow: { tintColor: QKColors.lightText },
  title: { fontSize: 17, textAlign: 'center', color: QKColors.lightText },
  band: { alignItems: 'center', justifyContent: 'flex-end', gap: space.s, paddingBottom: space.xl * 2 },
  date: { fontSize: 20, fontWeight: '600', color: QKColors.lightText },
  light: { fontSize: 15, color: QKColors.lightText },
  teacher: { marginTop: space.xs, gap: space.s },
  cards: { marginTop: -space.xl, paddingHorizontal: space.m, paddingBottom: space.xl * 2, gap: space.m },
  pills: { gap: space.xs },
  tag: { alignSelf: 'center' },
});
