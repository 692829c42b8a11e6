import { Fragment } from 'react';
import { View } from 'react-native';
import { Page } from '@/common/controls';
import { QKLoading } from '@/common/dialog';
import { BarButton, ScreenBar, SwipeTabs } from '@/common/header';
import { useLoaded } from '@/common/hooks';
import { LoadFailure } from '@/common/list';
import { type ScreenProps, useNavigation } from '@/common/navigation';
import { query_ts_column_list, query_ts_course_list } from '@/core/actions/study';
import { call } from '@/core/operation';
import { DrawingGuard } from './DrawingGuard';
import { PRINCIPALS, type StudyColumn } from './records';
import { NoResources, PrincipalStudyColumnPage, StudyColumnPage } from './StudyColumnPage';

export const TeacherStudyIndex = ({ params }: ScreenProps<'TeacherStudyAbacusIndex'>) => (
  <StudyIndex course={params?.course ?? ''} />
);

export const PrincipalStudyResource = () => <StudyIndex course={PRINCIPALS.CourseSpecialty} forPrincipals />;

interface Line {
  course: string;
  forPrincipals?: boolean;
}

/** The resources of one course line, with one page for each column. */
function StudyIndex({ course, forPrincipals }: Line) {
  const navigation = useNavigation();
  const lines = useLoaded(() => call(query_ts_course_list(forPrincipals ? PRINCIPALS : undefined)));
  const { reply, rows, loading, failed, reload } = useLoaded(() => {
    const body = forPrincipals ? { ...PRINCIPALS, pageIndex: 1, pageSize: 99 } : { CourseSpecialty: course };
    return course ? call(query_ts_column_list(body)) : undefined;
  });
  const names: { value: string; label: string }[] = lines.reply?.data?.data_list_course ?? [];
  const [first]: (StudyColumn | undefined)[] = rows;
  const search = () =>
    navigation.navigate(forPrincipals ? 'PrincipalInformationSearch' : 'InformationSearch', {
      course,
      columnId: first,
      columnIndex: first ? 0 : -1,
    });
  const retry = () => {
    if (lines.failed) lines.reload();
    reload();
  };
  const Guard = forPrincipals ? Fragment : DrawingGuard;

  return (
    <Page white>
      <ScreenBar
        title={names.find(({ value }) => value === course)?.label}
        right={<BarButton title="搜索" icon="icons.search" onPress={search} />}
      />
      <View style={{ flex: 1 }}>
        <Guard>
          {loading && <QKLoading loading_type={0} />}
          {failed && <LoadFailure onRetry={retry} />}
          {!loading && !failed && (
            <Columns columns={reply?.data?.data_list} course={course} forPrincipals={forPrincipals} />
          )}
        </Guard>
      </View>
    </Page>
  );
}

function Columns({ columns = [], course, forPrincipals }: Line & { columns?: StudyColumn[] }) {
  const tabs = columns.map(({ value, label, InfoCount }) => ({ value, label, count: InfoCount }));
  if (tabs.length === 0) return <NoResources />;
  const ColumnPage = forPrincipals ? PrincipalStudyColumnPage : StudyColumnPage;
  return <SwipeTabs tabs={tabs}>{({ value }) => <ColumnPage ColumnID={value} course={course} />}</SwipeTabs>;
}
