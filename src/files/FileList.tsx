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
  entries?: DeptFile[];
  selection: Selection;
  onFolder?: (folder: DeptFile) => void;
  onFile: (file: DeptFile) => void;
  loading?: boolean;
  /** Why there are no entries. */
  failure?: string;
  onRetry?: () => void;
  sought?: string;
  emptyTips?: string;
  /** Lies over the list. */
  children?: ReactNode;
}

/** The folders and files of one place of the library. While files are being chosen, a tap on one ticks it. */
export function FileList({
  entries,
  selection,
  onFolder,
  onFile,
  loading,
  failure,
  onRetry,
  sought,
  emptyTips,
  children,
}: Props) {
  const press = (entry: DeptFile) => {
    if (!isFolder(entry)) return () => (selection.active ? selection.toggle(entry) : onFile(entry));
    return selection.active || !onFolder ? undefined : () => onFolder(entry);
  };
  return (
    <View style={styles.fill}>
      {entries && (
        <FlatList
          // Another folder is read from its top.
          key={entries[0]?.parent_id}
          data={entries}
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
              sought={sought}
              left={item.updatedDateStr}
              right={isFolder(item) ? '' : item.file_size_str}
              onPress={press(item)}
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
      {!entries && !loading && failure !== undefined && onRetry && <LoadFailure message={failure} onRetry={onRetry} />}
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
