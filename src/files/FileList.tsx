import type { ReactNode } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { QKLoading } from '@/common/dialog';
import { EmptyView, LoadFailure, underSearch } from '@/common/list';
import type { DeptFile } from '@/core/store/file';
import { FileRow, FileTick } from './FileRow';
import { isFolder } from './fileRules';
import type { Selection } from './useSelection';

interface Props {
  /** Absent until something is loaded. */
  data_list?: DeptFile[];
  selection: Selection;
  onFolder?: (folder: DeptFile) => void;
  onFile: (file: DeptFile) => void;
  loading?: boolean;
  /** The message shown when loading failed. */
  failure?: string;
  onRetry?: () => void;
  searchText?: string;
  emptyTips?: string;
  /** Rendered above the list, also while it is loading. */
  children?: ReactNode;
}

/**
 * The folders and files in one folder of the library. While the user is selecting files, only the checkboxes respond.
 */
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
      <View style={styles.fill}>
        {data_list && (
          <FlatList
            // A new key for each folder, so that it starts at the top.
            key={data_list[0]?.parent_id}
            data={data_list}
            extraData={selection}
            keyExtractor={(entry, index) => String(entry.id || index)}
            initialNumToRender={14}
            keyboardShouldPersistTaps="handled"
            {...underSearch}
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
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // Leaves room to scroll the last rows above the round buttons.
  rows: { flexGrow: 1, paddingBottom: 150 },
});
