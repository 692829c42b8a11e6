import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { MARGIN } from '@/common/articles';
import { Page } from '@/common/controls';
import { SecondTapGuard, toastShort } from '@/common/dialog';
import { SearchBar } from '@/common/header';
import { useLatest } from '@/common/hooks';
import { EmptyView, underSearch } from '@/common/list';
import { type ScreenProps, useNavigation } from '@/common/navigation';
import { QKColors } from '@/common/theme';
import { query_ts_information_and_folder_list, search_ts_info_and_folder } from '@/core/actions/study';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import { authorised, isMedium, PRINCIPALS, type StudyEntry } from './records';
import { StudyResourceList } from './StudyResourceList';

export const InformationSearch = ({ params }: ScreenProps<'InformationSearch'>) => (
  // This request expects the source type as a text.
  <ResourceSearch
    placeholder="请输入关键字搜索教师资源"
    heading="教师资源列表"
    line={{ CourseSpecialty: params?.course, SourceType: '1' }}
  />
);

export const PrincipalInformationSearch = () => (
  <ResourceSearch placeholder="请输入关键字搜索澜汀智慧资源" heading="澜汀智慧资源列表" line={PRINCIPALS} />
);

interface Found {
  entries: StudyEntry[];
  Title: string;
  /** The folder that was opened last. Further searches are limited to it. */
  parentFolderId?: string;
}

/** Searches the folders and resources of a course line. Opening a folder replaces the results with its content. */
function ResourceSearch({ placeholder, heading, line }: { placeholder: string; heading: string; line: object }) {
  const navigation = useNavigation();
  const [found, setFound] = useState<Found>();
  const [busy, setBusy] = useState(false);
  const latest = useLatest();

  /** Only the latest search or tap counts, so that two quick taps open only one page. */
  const awaited = async (request: Promise<Outcome>) => {
    setBusy(true);
    const reply = await latest(request);
    if (!reply) return undefined;
    setBusy(false);
    if (!reply.ok) toastShort(reply.message);
    return reply.ok ? reply : undefined;
  };
  const list = async (operation: typeof search_ts_info_and_folder, Title: string, parentFolderId?: string) => {
    const body = { pageIndex: 1, pageSize: 20, Title, columnId: 0, ...line, parentFolderId };
    const reply = await awaited(call(operation(body), '调用失败'));
    if (reply) setFound({ entries: reply.rows, Title, parentFolderId });
  };
  const search = (Title: string) => Title && list(search_ts_info_and_folder, Title, found?.parentFolderId);

  const open = async (entry: StudyEntry, Title: string) => {
    if (entry.f_type === 'folder') return list(query_ts_information_and_folder_list, Title, entry.id);
    const ready =
      isMedium(entry) && entry.content ? authorised(entry) : { ok: true, message: '', rows: [], total: 0, data: entry };
    const detail = (await awaited(Promise.resolve(ready)))?.data;
    if (detail) navigation.navigate('TeacherStudyDetail', { detail });
  };

  return (
    <Page white>
      <SearchBar
        autoFocus
        busy={busy}
        placeholder={placeholder}
        onSearch={search}
        onCancel={() => navigation.goBack()}
      />
      <ScrollView key={`${found?.Title} ${found?.parentFolderId}`} keyboardShouldPersistTaps="handled" {...underSearch}>
        {!found && <Text style={styles.heading}>{heading}</Text>}
        {found?.entries.length === 0 && <EmptyView first_title="没有搜索到你想要的数据！" inList />}
        {found && (
          <StudyResourceList
            entries={found.entries}
            searchText={found.Title}
            onPress={(entry) => open(entry, found.Title)}
          />
        )}
      </ScrollView>
      <SecondTapGuard key={found?.parentFolderId} />
    </Page>
  );
}

const styles = StyleSheet.create({ heading: { padding: MARGIN, fontSize: 17, color: QKColors.default } });
