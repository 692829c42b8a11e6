import { useState } from 'react';
import { Overlay } from '@/common/dialog';
import { PhotoField, showMedia } from '@/common/media';
import type { FormState } from '@/common/record';
import { VideoSheet } from './VideoSheet';

/** A picture or a video of a staff member. Just after the upload, only the first two fields are set. */
export interface TeacherFile {
  full_url: string;
  /** The path on the server, which is saved in the record. */
  relative_url: string;
  /** The thumbnail; null for a video without a cover. */
  full_url_simple?: string | null;
  play_url?: string;
  /** 1 and 3 pictures, 2 a video. */
  FileType?: number;
}

export type TeacherFiles = Record<'pic_files' | 'video_files' | 'certificate_files', TeacherFile[]>;

const groups = [
  { name: 'pic_files', label: '图片介绍', add: '添加图片', media: 'photo' },
  { name: 'video_files', label: '小视频介绍', add: '添加视频', media: 'video' },
  { name: 'certificate_files', label: '教师资格证', add: '添加证书', media: 'photo' },
] as const;

/** The pictures, videos and certificates of a staff member. Files are uploaded as soon as they are selected. */
export function FilesField({ values, set, hold }: Pick<FormState<TeacherFiles>, 'values' | 'set' | 'hold'>) {
  const [played, setPlayed] = useState<string>();
  return (
    <>
      {groups.map(({ name, label, add, media }) => (
        <PhotoField<TeacherFile>
          key={name}
          title={label}
          addLabel={add}
          columns={3}
          photos={values[name]}
          onChange={(files) => set({ [name]: files })}
          hold={hold}
          target={{ functionType: 'MyResourseFiles', numbered: true, terse: true }}
          pick={{ source: 'album', media }}
          several
          done="上传成功"
          toPhoto={({ url, fullUrl }) => ({ full_url: fullUrl, relative_url: url })}
          identity={(file) => file.full_url}
          picture={(file) => (media === 'video' ? file.full_url_simple : file.full_url)}
          isVideo={() => media === 'video'}
          onPress={({ full_url }) =>
            media === 'video' ? setPlayed(full_url) : showMedia([{ kind: 'picture', picture: full_url }])
          }
        />
      ))}
      {!!played && (
        <Overlay from="bottom" label="视频播放" onClose={() => setPlayed(undefined)}>
          <VideoSheet url={played} onClose={() => setPlayed(undefined)} />
        </Overlay>
      )}
    </>
  );
}
