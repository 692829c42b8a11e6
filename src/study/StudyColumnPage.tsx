import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { REFRESH_TITLE } from '@/common/articles';
import { QKLoading, SecondTapGuard, toastShort } from '@/common/dialog';
import { PathBar } from '@/common/header';
import { useOnOpen, useSingleFlight } from '@/common/hooks';
import { EmptyView, LoadFailure, PullControl } from '@/common/list';
import { useNavigation } from '@/common/navigation';
import { query_ts_information_and_folder_list } from '@/core/actions/study';
import { call } from '@/core/operation';
import { PRINCIPALS, type StudyEntry } from './records';
import { StudyResourceList } from './StudyResourceList';

/** An open folder, as returned by the server. */
interface Step {
  name?: string;
  parent_id?: string;
}

interface Props {
  ColumnID: string | number;
  course: string;
  /** Additional request fields: for the top level of the column, and for its folders. */
  marks?: { root: object; folders: object };
}

export const NoResources = () => <EmptyView first_title="莫捉急哈~" second_title="小姐姐暂未发布内容哦～" inList />;

/** The folders and resources of one column. Only the first 15 entries of a folder are shown. */
export function StudyColumnPage({ ColumnID, course, marks }: Props) {
  const navigation = useNavigation();
  const [shown, setShown] = useState<{ entries: StudyEntry[]; path: Step[] }>();
  const [failure, setFailure] = useState('');
  const path = shown?.path ?? [];

  // One request at a time: two quick taps would otherwise add two levels to the path.
  const [walk, loading] = useSingleFlight(async (more: object, pathAfter: (folder: Step) => Step[]) => {
    const listing = { pageIndex: 1, pageSize: 15, columnId: ColumnID, courseSpecialty: course, ...more };
    const { ok, message, rows, data } = await call(query_ts_information_and_folder_list(listing), '调用失败');
    if (ok) setShown({ entries: rows, path: pathAfter(data?.parent_folder ?? {}) });
    else if (shown) toastShort(message);
    else setFailure(message);
  });
  const loadRoot = () => walk({ ...marks?.root, parentFolderId: '' }, () => []);
  const inFolder = (parentFolderId?: string) => ({ ...marks?.folders, parentFolderId });
  useOnOpen(loadRoot);

  const open = (entry: StudyEntry) => {
    if (entry.f_type !== 'folder') navigation.navigate('TeacherStudyDetail', { detail: entry });
    else if (entry.id) walk(inFolder(entry.id), (folder) => [...path, folder]);
    else toastShort('无id');
  };
  const here = path.at(-1);

  return (
    <View style={styles.fill}>
      {here && <PathBar name={here.name} onPress={() => walk(inFolder(here.parent_id), () => path.slice(0, -1))} />}
      <View style={styles.fill}>
        {shown && (
          // Pull to refresh does nothing here; the content is loaded when a folder is opened.
          <ScrollView
            key={path.length}
            refreshControl={<PullControl refreshing={false} onRefresh={() => {}} title={REFRESH_TITLE} />}
          >
            <StudyResourceList entries={shown.entries} onPress={open} />
            {shown.entries.length === 0 && <NoResources />}
          </ScrollView>
        )}
        {!shown && !loading && !!failure && <LoadFailure message={failure} onRetry={loadRoot} />}
        {loading && <QKLoading loading_type={0} />}
      </View>
      <SecondTapGuard key={path.length} />
    </View>
  );
}

export const PrincipalStudyColumnPage = (props: Omit<Props, 'marks'>) => (
  <StudyColumnPage {...props} marks={{ root: { SourceType: PRINCIPALS.SourceType }, folders: PRINCIPALS }} />
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
