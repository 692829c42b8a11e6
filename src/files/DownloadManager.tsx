import { useEffect, useEffectEvent, useLayoutEffect, useReducer } from 'react';
import { Platform, SectionList, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Page, Tap } from '@/common/controls';
import { alert, toastShort } from '@/common/dialog';
import { BarButton, ScreenBar } from '@/common/header';
import { EmptyView } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { Picture, pictureOf, QKColors, space, tone } from '@/common/theme';
import { openFile } from '@/core/downloads';
import type { RootState } from '@/core/store';
import type { DownloadEntry } from '@/core/store/file';
import { Action, ActionBar } from './bars';
import {
  checkWritePermission,
  deleteSaved,
  enqueue,
  hasFailed,
  pauseOrStartDownload,
  saveProgress,
  setAllActive,
  withProgress,
} from './downloadQueue';
import { FileRow, FileTick } from './FileRow';
import { fileNameFromUrl, previewOfSaved, sizeLine } from './fileRules';
import { ProgressRing } from './ProgressRing';
import { keyOf, useSelection } from './useSelection';

const REDRAW_MS = 2000;
const none: DownloadEntry[] = [];

/** Shows the download queue and the saved files. Downloads continue after the screen is closed. */
export function DownloadManager({ navigation, params }: ScreenProps<'file_download'>) {
  const queued = useSelector((state: RootState) => state.file.file_loading_list ?? none);
  const saved = useSelector((state: RootState) => state.file.file_loaded_list ?? none);
  const selection = useSelection(saved);

  const open = useEffectEvent(() => {
    const files = params?.files ?? [];
    // A file without a URL would block the queue.
    if (files.some((file) => !file.file_url)) toastShort('无法获取该文件地址');
    enqueue(files.filter((file) => file.file_url));
    checkWritePermission();
  });
  useLayoutEffect(() => {
    open();
    return () => void saveProgress();
  }, []);

  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const anyActive = queued.some((entry) => entry.download_status);
  useEffect(() => {
    if (!anyActive) return;
    const timer = setInterval(redraw, REDRAW_MS);
    return () => clearInterval(timer);
  }, [anyActive]);

  const gotoFile = (entry: DownloadEntry) => {
    const kind = entry.meta_type ?? '';
    if (Platform.OS === 'ios' && (kind === 'picture' || kind === 'video')) {
      navigation.navigate('ViewNewPictures', { lectures: [previewOfSaved(entry)], currentIndex: 0 });
    } else {
      openFile(fileNameFromUrl(entry.file_url), kind, entry.file_url ?? '', (message) => alert(message));
    }
  };
  const gotoDelete = () => {
    if (!selection.hasChosen()) return;
    deleteSaved(selection.chosen);
    selection.end();
  };

  const sections = [
    { key: 'queued', title: `正在下载（${queued.length}）`, data: queued },
    { key: 'saved', title: `保存成功（${saved.length}）`, data: saved },
  ].filter(({ data }) => data.length > 0);

  return (
    <Page white>
      <ScreenBar title="传输列表" right={selection.active && <BarButton title="取消" onPress={selection.end} />} />
      <SectionList
        sections={sections}
        keyExtractor={keyOf}
        initialNumToRender={14}
        windowSize={7}
        contentContainerStyle={styles.rows}
        ListEmptyComponent={
          <EmptyView first_title="你还没有传输记录喔~" img_empty={pictureOf('icons.large_download')} inList />
        }
        renderSectionHeader={({ section }) => (
          <View style={styles.section}>
            <Text style={styles.sectionTitle}>{section.title}</Text>
            {section.key === 'queued' && (
              <BarButton title={anyActive ? '全部暂停下载' : '全部开始下载'} onPress={() => setAllActive(!anyActive)} />
            )}
          </View>
        )}
        renderItem={({ item, section }) =>
          section.key === 'queued' ? (
            <QueueRow entry={withProgress(item)} />
          ) : (
            <FileRow
              entry={item}
              left={item.download_end_time}
              right={item.file_size_str}
              onPress={() => gotoFile(item)}
            >
              <FileTick
                round
                name={item.name}
                checked={selection.isTicked(item)}
                quiet={!selection.active}
                onPress={() => selection.toggle(item)}
              />
            </FileRow>
          )
        }
      />
      {selection.active && (
        <ActionBar>
          <Action title="删除" picture="icons.remove" onPress={gotoDelete} />
        </ActionBar>
      )}
    </Page>
  );
}

function QueueRow({ entry }: { entry: DownloadEntry }) {
  const active = entry.download_status;
  const failed = active && hasFailed(entry);
  const state = !active ? '已暂停' : failed ? '下载失败，稍后自动重试' : '';
  return (
    // Narrow phones have no room for both texts.
    <FileRow entry={entry} left={failed ? '' : sizeLine(entry)} right={state}>
      <Tap
        aria-label={`${active ? '暂停' : '继续'}下载${entry.name}`}
        style={styles.ring}
        onPress={() => pauseOrStartDownload(entry)}
      >
        <ProgressRing percent={entry.download_percent ?? 0}>
          <Picture name={active ? 'player.icon_control_pause' : 'icons.download'} size={16} style={styles.mark} />
        </ProgressRing>
      </Tap>
    </FileRow>
  );
}

const styles = StyleSheet.create({
  rows: { flexGrow: 1, paddingBottom: space.xl },
  section: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: space.m,
    backgroundColor: QKColors.bodybj,
  },
  sectionTitle: { fontSize: 14, color: QKColors.default },
  ring: { padding: space.m },
  mark: { tintColor: tone.brand },
});
