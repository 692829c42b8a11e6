import { useState } from 'react';
import { useHeldWork } from '@/common/hooks';
import type { Wire } from '@/core/types';
import { type ConfigFieldItem, openItems } from './items';

/** The files of one file field as the server answered their upload, or as the record came with them. */
export interface UploadFilesEntry {
  field: string;
  files: Wire[];
}

/** What tells two files apart. Two photos may well have one name, so the name only counts without an address. */
const identity = (file: Wire): string => file.RelativeUrl || file.url || file.fullUrl || file.FileName || file.name;

/** The fields of one opening of the form. They are written into, by the form and by the screen's own callbacks. */
export function useConfigForm(formItems: readonly ConfigFieldItem[] | undefined, values: Wire) {
  const [held] = useState(() => {
    const items = openItems(formItems, values);
    const uploadFiles: UploadFilesEntry[] = items
      .filter(({ type }) => type === 'file')
      .map(({ field, value }) => ({ field, files: value || [] }));
    return { items, uploadFiles };
  });
  const [, redraw] = useState(0);
  const change = (apply: (items: ConfigFieldItem[]) => void) => {
    apply(held.items);
    redraw((count) => count + 1);
  };

  return {
    ...held,
    ...useHeldWork(),
    change,
    filesOf: ({ field }: ConfigFieldItem) => held.uploadFiles.find((entry) => entry.field === field)?.files ?? [],
    /** The upload field's own list. An empty one counts only after a deletion. */
    keepFiles: ({ field, files }: UploadFilesEntry, replace?: boolean) => {
      const entry = held.uploadFiles.find((one) => one.field === field);
      if (!entry) held.uploadFiles.push({ field, files });
      else if (replace || files.length > 0) entry.files = files;
    },
    addFile: (item: ConfigFieldItem, { url, type, name, fullUrl }: Wire) =>
      change(() => {
        item.value = [...(item.value || []), { RelativeUrl: url, DocType: type, FileName: name, fullUrl }];
      }),
    removeFile: (item: ConfigFieldItem, file: Wire) =>
      change(() => {
        item.value = (item.value || []).filter((other: Wire) => identity(other) !== identity(file));
      }),
  };
}

export type ConfigFormState = ReturnType<typeof useConfigForm>;
