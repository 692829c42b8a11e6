import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Page, QKButton } from '@/common/controls';
import { ScreenBar, TabRow } from '@/common/header';
import { useSave } from '@/common/hooks';
import {
  countOf,
  EmptyView,
  LoadedFooter,
  LoadFailure,
  LoadingFooter,
  type PagedList,
  usePagedList,
} from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { QKColors, radius, space } from '@/common/theme';
import { courseClassMemberDelete, isOfCurrentTerm } from '@/core/actions/teachClass';
import { sameValue } from '@/core/utils/values';
import { loadCommunicationRecords, loadStudyHourInfo, type StudentClassHour } from '../operations';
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

/** The loading state of a tab's rows. */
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

/** Everything that the school knows about one student. */
export function StudentArchiveDetail({ navigation, params }: ScreenProps<'studentArchiveDetail'>) {
  const { currentDataModel, viewCallback, memberId = '', onMemberCallback, unsure, classInfo = {} } = params;
  const { StudentID } = currentDataModel;
  const { data: moreDataModel, ...reading } = useArchive(StudentID);
  const Grade = useEntries('Grade', params.Grade);
  const Kinship = useEntries('Kinship');
  const study_hour_list = usePagedList<StudentClassHour>({
    ...whole,
    load: () => loadStudyHourInfo(StudentID),
    readOnly: true,
  });
  const communication_records = usePagedList<Communication>({
    ...whole,
    load: () => loadCommunicationRecords(StudentID),
    keyOf: ({ RecordID }) => RecordID,
  });
  const talks = countOf(communication_records);
  const [touchActiveIndex, setTouchActiveIndex] = useState(0);
  const summary = moreDataModel ? summaryOf(moreDataModel) : currentDataModel;

  const openProfile = () =>
    navigation.navigate('studentArchiveMoreDetail', {
      currentDataModel: moreDataModel ?? {},
      Grade,
      Kinship,
      onInfo: () => {
        reading.reload();
        // The list shows name and number too, so it must reload.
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
      list: communication_records.followed,
      callback: (changed) => {
        if (changed) communication_records.reload();
        setTouchActiveIndex(COMMUNICATION_TAB);
      },
    });
  const addTalk = () => openTalk('new', { ...summary, StudentID: { value: StudentID, label: summary.RealName } });
  const readTalk = (talk: Communication) =>
    openTalk('view', {
      ...talk,
      StudentID: { label: talk.StudentName, value: talk.StudentID },
      RecordDate: talk.RecordDateStr,
    });

  const mayRemove = !!memberId && !sameValue(classInfo.ClassStatus, 3) && isOfCurrentTerm(classInfo);
  const removal = useSave({
    question: () => ({ title: '', message: '确定移出本班级吗？', destructive: true }),
    isDeletion: true,
    save: () => courseClassMemberDelete({ memberId }),
    done: '移出学员成功',
    failed: 'loginFailed',
    saved: () => {
      onMemberCallback?.({ is_del: true, memberId });
      navigation.goBack();
    },
    unsure,
  });

  const class_list = moreDataModel?.teachclassList ?? [];
  const pay_list = moreDataModel?.payList ?? [];
  const record_list = attendanceRows(moreDataModel?.RecordList);
  const changed_list = moreDataModel?.ChangedList ?? [];
  const tab = (title: string, rows: unknown[], content: ReactNode, source: Source = reading) => ({
    title,
    isEmpty: !rows.length,
    content,
    source,
  });
  const tabs = [
    tab('班级', class_list, <Classes rows={class_list} />),
    tab('交费', pay_list, <Payments rows={pay_list} />),
    tab('考勤', record_list, <Attendance rows={record_list} />),
    tab('课时', study_hour_list.rows, <ClassHours rows={study_hour_list.rows} />, sourceOf(study_hour_list)),
    tab(
      talks === undefined ? '沟通' : `沟通(${talks})`,
      communication_records.rows,
      <Communications rows={communication_records.rows} onOpen={readTalk} />,
      sourceOf(communication_records),
    ),
    tab('异动', changed_list, <Changes rows={changed_list} />),
  ];
  const { isEmpty, content, source } = tabs[touchActiveIndex]!;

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
        communications={talks}
        onOpen={moreDataModel && openProfile}
        onAddCommunication={moreDataModel || !reading.loading ? addTalk : undefined}
      />
      <View style={styles.card}>
        <TabRow
          tabs={tabs.map(({ title }) => title)}
          selected={touchActiveIndex}
          onPress={setTouchActiveIndex}
          tabStyle={styles.tab}
        />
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
