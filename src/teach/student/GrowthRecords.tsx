/*
 * Shows a student's history in two tabs: teachers' comments by month, and all lessons by month.
 * Both are paged lists that start from rows in the store, while the totals above them come from a
 * separate request. The second list stays disabled until its tab is first opened, which
 * `filesSeen` records. Pressing a lesson there opens its detail screen.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Avatar, Card } from '@/common/controls';
import { SwipeTabs } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { tone } from '@/common/theme';
import { getStudentGrowthRecords, getStudentTeachRecordSumInfo, getStudentTeachRecords } from '@/core/actions/teach';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { TeachRecord } from '@/core/store/teachRecords';
import { fillText, QKI18n } from '@/core/text';
import { serverDate } from '@/core/utils/dates';
import { formatDateInfo, monthText } from '../lessonTime';
import { Attachments } from '../parts/Attachments';
import { Arrow, layout, text } from '../parts/look';
import { MonthTimeline } from '../parts/MonthTimeline';
import { teacherName } from './teacherName';

type GrowthRecord = TeachRecord & { plan_begin_date?: string };

const [FOOTPRINTS_A_PAGE, FILES_A_PAGE] = [5, 8];
/**
 * The index of the lessons tab. It has to match the position of that tab in both `pages` and
 * `tabs`.
 */
const FILES = 1;
const DAY = 86_400_000;

/**
 * Counts whole days and shows at least 1: a start 12 hours ago gives 1, one 60 hours ago gives 2.
 * Without a usable date the text is empty.
 */
function daysSince(start?: string) {
  const date = serverDate(start);
  return date ? Math.max(1, Math.floor((Date.now() - date.getTime()) / DAY)) + QKI18n.get('Day') : '';
}

/** A student's history: the teachers' comments and all lessons. */
export function GrowthRecords({ navigation, params }: ScreenProps<'GrowthRecords'>) {
  // Any other value, including missing parameters that become NaN, opens the first tab.
  const first = Number(params?.type) === FILES ? FILES : 0;
  const [filesSeen, setFilesSeen] = useState(first === FILES);
  const stored = useSelector((state: RootState) => state.teach);
  useLoaded(() => call(getStudentTeachRecordSumInfo()));
  const footprints = usePagedList<GrowthRecord>({
    load: (page) => getStudentGrowthRecords(page, FOOTPRINTS_A_PAGE),
    pageSize: FOOTPRINTS_A_PAGE,
    // The lists use different keys: a comment is identified by its record, a lesson below by its
    // schedule.
    keyOf: (record) => record.teach_record_id,
    initial: stored.growthRecords.data_list,
    readOnly: true,
  });
  const files = usePagedList<TeachRecord>({
    load: (page) => getStudentTeachRecords(true, page, FILES_A_PAGE),
    pageSize: FILES_A_PAGE,
    keyOf: (lesson) => lesson.teach_schedule_id,
    initial: stored.allStudentTeachRecords.data_list,
    readOnly: true,
    enabled: filesSeen,
  });
  // The first visit only enables the list. Later visits ask for further rows, because `filesSeen`
  // is then already true in this render; the order of the two lines doesn't change that.
  const turnTo = (tab: number) => {
    if (tab !== FILES) return;
    if (filesSeen) files.more();
    setFilesSeen(true);
  };

  // `TotalCourseSpecialty` gets no default, so that undefined can hide the summary until the
  // totals are there. The periods fall back to 0.
  const { StartDate, TotalCourseSpecialty, TotalCoursePeriods = 0 } = stored.studentTeachRecordSumInfo.sumInfo;
  // Collects the attachments of all loaded comments in list order, so each card can pass its own
  // items together with the whole set. It grows as pages are added.
  const allAttachments = footprints.rows.flatMap((record) => record.attachments_khdp ?? []);
  // The months are read from different fields with different separators: '-' for comments and '/'
  // for lessons.
  const pages = [
    <MonthTimeline
      key="footprints"
      list={footprints}
      summary={fillText('StudentStatInfo', { timeInfo: daysSince(StartDate) })}
      monthOf={(record) => monthText(record.plan_begin_date, '-')}
      emptyTips="老师点评后，这里会留下成长脚印"
    >
      {(record) => (
        <Card>
          <LessonHead
            lesson={record}
            date={formatDateInfo({ ...record, date_group: record.plan_begin_date ?? '' }, ['', ' '])}
          />
          {!!record.teacher_evaluate_content?.trim() && (
            <Text style={text.running}>{record.teacher_evaluate_content}</Text>
          )}
          <Attachments items={record.attachments_khdp} among={allAttachments} soloWide />
        </Card>
      )}
    </MonthTimeline>,
    <MonthTimeline
      key="files"
      list={files}
      summary={
        TotalCourseSpecialty !== undefined &&
        fillText('StudentStatAllInfo', { TotalCourseSpecialty, TotalCoursePeriods })
      }
      monthOf={(lesson) => monthText(lesson.date_group, '/')}
      emptyTips="还没有上过课"
    >
      {(lesson) => (
        <Card onPress={() => navigation.navigate('StudentTeachRecordDetail', { teachRecordInfo: lesson })}>
          <LessonHead lesson={lesson} date={formatDateInfo(lesson, [' ', ''])} leadsOn />
        </Card>
      )}
    </MonthTimeline>,
  ];
  const tabs = ['Growth_footprint', 'Learning_files'].map((key) => ({ label: QKI18n.get(key) }));
  return (
    <SwipeTabs inBar tabs={tabs} first={first} onChangePage={turnTo}>
      {(_tab, index) => pages[index]}
    </SwipeTabs>
  );
}

/**
 * `leadsOn` only draws the arrow. The press is handled by the surrounding card, so the two have to
 * be set together.
 */
const LessonHead = ({ lesson, date, leadsOn }: { lesson: TeachRecord; date: string; leadsOn?: boolean }) => (
  <>
    <Text style={text.beside}>{date}</Text>
    <View style={layout.row}>
      <Avatar name={lesson.teacher_info?.name} picture={lesson.teacher_info?.icon} size={40} color={tone.person} />
      <View style={layout.rest}>
        <Text style={text.name}>{teacherName(lesson)}</Text>
        <Text style={text.faint}>{lesson.teach_name}</Text>
      </View>
      {leadsOn && <Arrow />}
    </View>
  </>
);
