import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Page, QKButton } from '@/common/controls';
import { ScreenBar, TabRow } from '@/common/header';
import { useSave } from '@/common/hooks';
import { EmptyView, LoadedFooter, LoadFailure, LoadingFooter, type PagedList, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { QKColors, radius, space } from '@/common/theme';
import { courseClassMemberDelete } from '@/core/actions/teachClass';
import { sameValue } from '@/core/utils/values';
import { classHoursOf, communicationsOf, type StudentClassHour } from '../operations';
import { useArchive, useEntries } from '../studentData';
import { ArchiveSummary, summaryOf } from './ArchiveSummary';
import {
  Attendance,
  attendanceRows,
  Changes,
  Classes,
  ClassHours,
  type Communication,
  Communications,
  Payments,
} from './tabs';

const COMMUNICATION_TAB = 4;
const whole = { pageSize: Number.POSITIVE_INFINITY };

/** How a tab's rows are getting on. */
interface Source {
  loading: boolean;
  failed: boolean;
  reload: () => void;
}

const sourceOf = <Row,>({ state, reload }: PagedList<Row>): Source => ({
  loading: state === 'loading',
  failed: state === 'failed',
  reload,
});

/** All that the school knows of one student. */
export function StudentArchiveDetail({ navigation, params }: ScreenProps<'studentArchiveDetail'>) {
  const { currentDataModel, viewCallback, memberId = '', onMemberCallback, classInfo = {} } = params;
  const { StudentID } = currentDataModel;
  const { archive, ...reading } = useArchive(StudentID);
  const Grade = useEntries('Grade', params.Grade);
  const Kinship = useEntries('Kinship');
  const hours = usePagedList<StudentClassHour>({ ...whole, load: () => classHoursOf(StudentID) });
  const talks = usePagedList<Communication>({ ...whole, load: () => communicationsOf(StudentID) });
  const [active, setActive] = useState(0);
  const summary = archive ? summaryOf(archive) : currentDataModel;

  const openProfile = () =>
    navigation.navigate('studentArchiveMoreDetail', {
      currentDataModel: archive ?? {},
      Grade,
      Kinship,
      onInfo: () => {
        reading.reload();
        // The opener's list shows name and number too.
        viewCallback?.({ is_changed: true });
      },
      viewCallback: (report) => {
        viewCallback?.(report);
        navigation.goBack();
      },
    });
  const openTalk = (mode: 'new' | 'view', data: object) =>
    navigation.navigate('NewStudentCommunication', {
      mode,
      isFromStudent: true,
      data,
      callback: (changed) => {
        if (changed) talks.reload();
        setActive(COMMUNICATION_TAB);
      },
    });
  const addTalk = () => openTalk('new', { ...summary, StudentID: { value: StudentID, label: summary.RealName } });
  const readTalk = (talk: Communication) =>
    openTalk('view', {
      ...talk,
      StudentID: { label: talk.StudentName, value: talk.StudentID },
      RecordDate: talk.RecordDateStr,
    });

  const mayRemove = !!memberId && !sameValue(classInfo.ClassStatus, 3) && sameValue(classInfo.IsCurrentQuarter, 1);
  const removal = useSave({
    question: () => ({ title: '', message: '确定移出本班级吗？', destructive: true }),
    save: () => courseClassMemberDelete({ memberId }),
    done: '移出学员成功',
    failed: 'loginFailed',
    saved: () => {
      onMemberCallback?.({ is_del: true, memberId });
      navigation.goBack();
    },
  });

  const { teachclassList = [], payList = [], ChangedList = [] } = archive ?? {};
  const attendance = attendanceRows(archive?.RecordList);
  const tab = (title: string, rows: unknown[], content: ReactNode, source: Source = reading) => ({
    title,
    isEmpty: !rows.length,
    content,
    source,
  });
  const tabs = [
    tab('班级', teachclassList, <Classes rows={teachclassList} />),
    tab('交费', payList, <Payments rows={payList} />),
    tab('考勤', attendance, <Attendance rows={attendance} />),
    tab('课时', hours.rows, <ClassHours rows={hours.rows} />, sourceOf(hours)),
    tab(
      `沟通(${talks.rows.length})`,
      talks.rows,
      <Communications rows={talks.rows} onOpen={readTalk} />,
      sourceOf(talks),
    ),
    tab('异动', ChangedList, <Changes rows={ChangedList} />),
  ];
  const { isEmpty, content, source } = tabs[active]!;

  return (
    <Page
      scroll
      bar={<ScreenBar title="档案详情" />}
      foot={mayRemove && <QKButton look="danger" caption="移出本班" onPress={removal.submit} />}
    >
      <ArchiveSummary
        summary={summary}
        grades={Grade}
        kinships={Kinship}
        communications={talks.rows.length}
        onOpen={archive && openProfile}
        onAddCommunication={archive || !reading.loading ? addTalk : undefined}
      />
      <View style={styles.card}>
        <TabRow tabs={tabs.map(({ title }) => title)} selected={active} onPress={setActive} tabStyle={styles.tab} />
        <View style={styles.content}>{isEmpty ? <NoRows {...source} /> : content}</View>
      </View>
      {!isEmpty && <LoadedFooter text="我是有底线的" />}
    </Page>
  );
}

function NoRows({ loading, failed, reload }: Source) {
  if (failed) return <LoadFailure onRetry={reload} />;
  return loading ? <LoadingFooter /> : <EmptyView inList emptyWrap_style={styles.none} />;
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  tab: { flexBasis: 'auto', paddingHorizontal: space.xs },
  content: { padding: space.l, borderTopWidth: StyleSheet.hairlineWidth, borderColor: QKColors.splitlineColor },
  none: { minHeight: 240 },
});
