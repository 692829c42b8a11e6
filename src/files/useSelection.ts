import { useState } from 'react';
import { send, Toast, toastShort, toastSuccess } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks';
import { useNavigation } from '@/common/navigation';
import { fileCollectAdd } from '@/core/actions/files';
import type { DeptFile } from '@/core/store/file';
import { isFolder, isRecording, isTooLarge, openFailedTip, recordingText } from './fileRules';

/** Attachments have no id. */
export const keyOf = (file: DeptFile) => String(file.id || file.file_url);

interface Rules {
  /** Files that this screen doesn't download, because they are for a computer. */
  refuses?: { large?: boolean; recordings?: boolean };
  /** Deselecting the last file ends the selection mode. */
  endsWhenEmpty?: boolean;
}

/** The selection mode of a file list, with its actions. */
export function useSelection(entries: DeptFile[] = [], { refuses = {}, endsWhenEmpty }: Rules = {}) {
  const navigation = useNavigation();
  const [choose_file_ids, setChosen] = useState<string[]>();
  const ticked = new Set(choose_file_ids);
  const chosen = entries.filter((entry) => !isFolder(entry) && ticked.has(keyOf(entry)));
  const end = () => setChosen(undefined);

  const hasChosen = () => {
    if (chosen.length === 0) toastShort('请至少选中一个文件');
    return chosen.length > 0;
  };

  const [setCollect] = useSingleFlight(async () => {
    if (!hasChosen()) return;
    const { ok, message } = await send(fileCollectAdd(chosen.map(({ id }) => id).join(), false), {
      failed: '调用失败',
    });
    if (!ok) return;
    end();
    toastSuccess(message || '收藏成功');
  });

  return {
    active: choose_file_ids !== undefined,
    chosen,
    isTicked: (file: DeptFile) => ticked.has(keyOf(file)),
    /** Selecting the first file starts the selection mode. */
    toggle(file: DeptFile) {
      const key = keyOf(file);
      const next = ticked.has(key) ? [...ticked].filter((other) => other !== key) : [...ticked, key];
      setChosen(endsWhenEmpty && next.length === 0 ? undefined : next);
    },
    all: () => setChosen(entries.filter((entry) => !isFolder(entry)).map(keyOf)),
    end,
    hasChosen,
    setCollect,
    gotoDownload() {
      if (!hasChosen()) return;
      if (refuses.large && chosen.some((file) => isTooLarge(file.file_size))) return openFailedTip();
      if (refuses.recordings && chosen.some(isRecording)) return Toast.info(recordingText);
      end();
      navigation.navigate('file_download', { files: chosen });
    },
  };
}

export type Selection = ReturnType<typeof useSelection>;
