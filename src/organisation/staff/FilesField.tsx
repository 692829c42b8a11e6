import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { Overlay, Toast, toastShort } from '@/common/dialog';
import { FieldFrame } from '@/common/form';
import { useSingleFlight } from '@/common/hooks';
import { pickPhoto, showMedia, uploadBatch } from '@/common/media';
import type { FormState } from '@/common/record';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { FileCell, FileGrid, FileTile, type TeacherFile } from './FileTile';
import { VideoSheet } from './VideoSheet';

export type TeacherFiles = Record<'pic_files' | 'video_files' | 'certificate_files', TeacherFile[]>;

const groups = [
  { name: 'pic_files', label: '图片介绍', add: '添加图片', media: 'photo' },
  { name: 'video_files', label: '小视频介绍', add: '添加视频', media: 'video' },
  { name: 'certificate_files', label: '教师资格证', add: '添加证书', media: 'photo' },
] as const;
type Group = (typeof groups)[number];

/** As many as phones let the user pick at once. */
const MOST = 99;

/** Files that are on their way: they were picked together. */
interface Batch {
  group: Group['name'];
  /** "(1/3)". */
  count: string;
}

/** The pictures, videos and certificates of a staff member. What is picked goes up at once, while the user types on. */
export function FilesField({ values, set, hold }: Pick<FormState<TeacherFiles>, 'values' | 'set' | 'hold'>) {
  const [batches, setBatches] = useState<Record<number, Batch>>({});
  const [played, setPlayed] = useState<string>();
  const started = useRef(0);
  const closed = useRef(false);
  useEffect(() => {
    closed.current = false;
    return () => {
      closed.current = true;
    };
  }, []);

  const [pick] = useSingleFlight((media: Group['media']) => pickPhoto({ source: 'album', media, most: MOST }));

  const add = async ({ name, media }: Group) => {
    const files = (await pick(media)) ?? [];
    if (files.length === 0) return;
    started.current += 1;
    const id = started.current;
    let complete = true;
    const upload = uploadBatch(
      files,
      { functionType: 'MyResourseFiles', numbered: true },
      {
        isOver: () => closed.current,
        onStart: (count) => {
          setBatches((others) => ({ ...others, [id]: { group: name, count } }));
          Toast.loading(`${count}${QKI18n.get('上传中...')}`, { seconds: 3, mask: false });
        },
        onUploaded: ({ url, fullUrl }) => {
          set((latest) => ({ [name]: [...latest[name], { full_url: fullUrl, relative_url: url }] }));
          Toast.success(QKI18n.get('上传成功'));
        },
        onRefused: (message, count) => {
          complete = false;
          toastShort(count + message);
        },
      },
    );
    hold(upload.then(() => complete));
    await upload;
    setBatches(({ [id]: _done, ...others }) => others);
  };

  const remove = (name: Group['name'], { full_url }: TeacherFile) =>
    set((latest) => ({ [name]: latest[name].filter((other) => other.full_url !== full_url) }));

  return (
    <>
      {groups.map((group) => {
        const { name, label, media } = group;
        const isVideo = media === 'video';
        return (
          <FieldFrame key={name} title={QKI18n.get(label)} style={styles.group}>
            <FileGrid>
              {values[name].map((file, index) => (
                <FileTile
                  // biome-ignore lint/suspicious/noArrayIndexKey: one file can be there twice
                  key={`${file.full_url} ${index}`}
                  picture={isVideo ? file.full_url_simple : file.full_url}
                  isVideo={isVideo}
                  onPress={() =>
                    isVideo ? setPlayed(file.full_url) : showMedia([{ kind: 'picture', picture: file.full_url }])
                  }
                  onRemove={() => remove(name, file)}
                />
              ))}
              {Object.entries(batches).map(
                ([id, batch]) =>
                  batch.group === name && (
                    <FileCell key={id}>
                      <View style={styles.tile} role="progressbar" aria-label={batch.count}>
                        <ActivityIndicator color={tone.brand} />
                        <Text style={styles.count}>{batch.count}</Text>
                      </View>
                    </FileCell>
                  ),
              )}
              <FileCell>
                <Pressable
                  role="button"
                  aria-label={QKI18n.get(group.add)}
                  style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
                  onPress={() => void add(group)}
                >
                  <Picture name="icons.add" size={26} style={styles.add} />
                </Pressable>
              </FileCell>
            </FileGrid>
          </FieldFrame>
        );
      })}
      {!!played && (
        <Overlay from="bottom" label={QKI18n.get('视频播放')} onClose={() => setPlayed(undefined)}>
          <VideoSheet url={played} onClose={() => setPlayed(undefined)} />
        </Overlay>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  group: { paddingBottom: space.s },
  tile: {
    flex: 1,
    gap: space.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.m,
    backgroundColor: QKColors.bodybj,
  },
  pressed: { opacity: 0.6 },
  add: { tintColor: tone.placeholder },
  count: { fontSize: 13, color: QKColors.default },
});
