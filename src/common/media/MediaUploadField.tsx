import { useEffect, useEffectEvent, useState } from 'react';
import type { Hold } from '@/common/hooks';
import type { UploadedFile } from '@/core/media';
import type { Wire } from '@/core/types';
import { PhotoField } from './PhotoField';

interface Props<Field> {
  /** The files at the start: earlier uploads or attachments of a record. Later changes are the field's own. */
  uploadFiles?: Wire[] | '';
  /** Handed back in the reports. */
  field?: Field;
  /** What the files are for, such as "DRFiles". */
  fileSchema?: string;
  /** Nothing can be added. */
  isView?: boolean;
  hold?: Hold;
  onUploaded?: (field: Field, file: UploadedFile) => void;
  onDeleteFile?: (file: Wire) => void;
  /** The whole list, at the start and after each change; `replace` only after a deletion. */
  getUploadFiles?: (list: { field: Field; files: Wire[] }, replace?: boolean) => void;
}

/** A `PhotoField` that keeps its list itself and reports each step, for forms that are described as data. */
export function MediaUploadField<Field = undefined>(props: Props<Field>) {
  const { fileSchema = '', isView, hold, onUploaded, onDeleteFile, getUploadFiles } = props;
  const field = props.field as Field;
  const [files, setFiles] = useState(props.uploadFiles || []);

  const report = useEffectEvent(() => {
    getUploadFiles?.({ field, files });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each list is reported once
  useEffect(() => {
    report();
  }, [files]);

  const change = (next: Wire[]) => {
    setFiles(next);
    for (const file of next) if (!files.includes(file)) onUploaded?.(field, file);
    const removed = files.filter((file) => !next.includes(file));
    for (const file of removed) onDeleteFile?.(file);
    if (removed.length > 0) getUploadFiles?.({ field, files: next }, true);
  };

  return (
    <PhotoField photos={files} onChange={change} target={{ functionType: fileSchema }} readOnly={isView} hold={hold} />
  );
}
