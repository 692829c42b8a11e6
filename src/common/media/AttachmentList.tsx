/*
 * Drops the files removed here from those passed in, then splits the rest: pictures go into one
 * grid, other files become links that open through `openAttachment`. With `noAction` the grid
 * stays empty, so each file gets a row with a remove button instead. A removal is kept in local
 * state and passed on to `deleteFile`.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useNavigation } from '@/common/navigation';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { type AttachmentItem, openAttachment } from './openDocument';
import { PhotoGrid } from './PhotoGrid';

interface Props {
  /** "" in records without any. */
  files?: AttachmentItem[] | '';
  /** Shown above the list. */
  label?: string;
  /** Hides the heading "附件". */
  hideLable?: boolean;
  /**
   * Takes away the heading's left margin of 10; the files below keep their place.
   */
  noLeftPadding?: boolean;
  /** For forms: one row per file, each with a button to remove it. */
  noAction?: boolean;
  deleteFile?: (file: AttachmentItem) => void;
}

/**
 * Identifies a file, both for removal and in its key. An empty `fullUrl` falls back to `url`.
 */
const addressOf = ({ fullUrl, url }: AttachmentItem) => fullUrl || url;
/**
 * Matches anywhere in the type and in either case, so "JPG" and "image/png" both count. A file
 * without a type is listed as a link.
 */
const isPicture = ({ DocType }: AttachmentItem) => /jpe?g|png|image/i.test(DocType ?? '');

/** The attachments of a record: pictures in a grid, other files as links. */
export function AttachmentList({ files, label, hideLable, noLeftPadding, noAction, deleteFile }: Props) {
  // Holds addresses rather than file objects, so a removed file stays hidden when the parent
  // renders again with new objects.
  const [deleted, setDeleted] = useState<(string | undefined)[]>([]);
  // Both "" and undefined become an empty list here, which also leaves out the heading.
  const shown = (files || []).filter((file) => !deleted.includes(addressOf(file)));
  const pictures = noAction ? [] : shown.filter(isPicture);
  const remove = (file: AttachmentItem) => {
    deleteFile?.(file);
    setDeleted([...deleted, addressOf(file)]);
  };
  const entry = (file: AttachmentItem) => {
    if (noAction)
      return (
        <View style={styles.row}>
          <Text style={styles.name} numberOfLines={2}>
            {file.FileName}
          </Text>
          <Pressable role="button" aria-label={`删除 ${file.FileName}`} hitSlop={10} onPress={() => remove(file)}>
            <Picture name="icons.close" size={16} />
          </Pressable>
        </View>
      );
    return <AttachmentLink file={file} />;
  };
  return (
    <View>
      {!!label && <Text style={styles.name}>{label}</Text>}
      {shown.length > 0 && !hideLable && <Text style={[styles.heading, noLeftPadding && styles.flush]}>附件</Text>}
      <View style={styles.lines}>
        {pictures.length > 0 && <PhotoGrid photos={pictures} />}
        {shown
          .filter((file) => !pictures.includes(file))
          .map((file, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: one file can be attached twice
            <View key={`${addressOf(file)} ${index}`}>{entry(file)}</View>
          ))}
      </View>
    </View>
  );
}

function AttachmentLink({ file }: { file: AttachmentItem }) {
  const navigation = useNavigation();
  return (
    <Text role="link" style={styles.link} onPress={() => openAttachment(navigation, file)}>
      {file.FileName}
    </Text>
  );
}

const line = { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: QKColors.splitlineColor };

const styles = StyleSheet.create({
  heading: {
    ...line,
    marginLeft: 10,
    marginBottom: space.s,
    paddingVertical: space.s,
    color: QKColors.default,
    fontSize: 15,
  },
  flush: { marginLeft: 0 },
  lines: { gap: space.s },
  row: { ...line, flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 44 },
  name: { flex: 1, color: QKColors.default_color, fontSize: 15 },
  link: { color: tone.link, fontSize: 15, lineHeight: 28 },
});
