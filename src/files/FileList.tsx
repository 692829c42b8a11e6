import type { ReactNode } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { QKLoading } from '@/common/dialog';
import { EmptyView, LoadFailure } from '@/common/list';
import type { DeptFile } from '@/core/store/file';
import { FileRow, FileTick } from './FileRow';
import { isFolder } from './fileRules';
import type { Selection } from './useSelection';

interface Props {
  /** Absent while there is nothing to show yet. */
  data_list?: DeptFile[];
  selection: Selection;
  onFolder?: (folder: DeptFile) => void;
  onFile: (file: DeptFile) => void;
  loading?: boolean;
  /** Why there are no entries. */
  failure?: string;
  onRetry?: () => void;
  searchText?: string;
  emptyTips?: string;
  /** Lies over the list. */
  children?: ReactNode;
}

/** The folders and files of one place of the library. While files are being chosen, only their boxes answer. */
export function FileList({
  data_list,
  selection,
  onFolder,
  onFile,
  loading,
  failure,
  onRetry,
  searchText,
  emptyTips,
  children,
}: Props) {
  const gotoDown = (entry: DeptFile) => (isFolder(entry) ? onFolder?.(entry) : onFile(entry));
  return (
    <View style={styles.fill}>
      {data_list && (
        <FlatList
          // Another folder is read from its top.
          key={data_list[0]?.parent_id}
          data={data_list}
          extraData={selection}
          keyExtractor={(entry, index) => String(entry.id || index)}
          initialNumToRender={14}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          contentContainerStyle={styles.rows}
          ListEmptyComponent={loading ? null : <EmptyView first_title={emptyTips} inList />}
          renderItem={({ item }) => (
            <FileRow
              entry={item}
              searchText={searchText}
              left={item.updatedDateStr}
              right={isFolder(item) ? '' : item.file_size_str}
              onPress={selection.active ? undefined : () => gotoDown(item)}
            >
              {!isFolder(item) && (
                <FileTick
                  name={item.name}
                  checked={selection.isTicked(item)}
                  quiet={!selection.active}
                  onPress={() => selection.toggle(item)}
                />
              )}
            </FileRow>
          )}
        />
      )}
      {!data_list && !loading && failure !== undefined && onRetry && (
        <LoadFailure message={failure} onRetry={onRetry} />
      )}
      {loading && <QKLoading loading_type={0} />}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // The last rows can be scrolled clear of the round buttons.
  rows: { flexGrow: 1, paddingBottom: 150 },
});
