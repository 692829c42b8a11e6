/*
 * Draws one row of a file list, and the checkbox that can stand at its end. The row picks an icon
 * or a cover from the entry, shows the name with the searched text highlighted, and puts two small
 * texts on the line below. Children stand beside the pressable part, not inside it, so a checkbox
 * there has its own press. No state is kept here: everything shown follows from the props.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Highlighted, Tap, tickPicture } from '@/common/controls';
import { ServerPicture } from '@/common/media/ServerPicture';
import { Picture, type PictureName, QKColors, radius, space, tone } from '@/common/theme';
import type { DeptFile } from '@/core/store/file';
import { isFolder } from './fileRules';

/**
 * The keys are values of `meta_type`. The `undefined` in the type makes a lookup admit a miss,
 * which `FileIcon` answers with 'file.other'.
 */
const icons: Record<string, PictureName | undefined> = {
  audio: 'file.audio',
  ppt: 'file.ppt',
  word: 'file.word',
  excel: 'file.xls',
  zip: 'file.zip',
  pdf: 'file.pdf',
};

/**
 * The folder test comes first, so a folder gets its icon whatever its `meta_type` or `cover`
 * holds. A video with a cover shows that cover; without one it has no key in `icons` and ends at
 * 'file.other'.
 */
function FileIcon({ entry }: { entry: DeptFile }) {
  const { meta_type = '', cover } = entry;
  if (isFolder(entry)) return <Picture name="file.folder" size={ICON} />;
  if ((meta_type === 'picture' || meta_type === 'video') && cover)
    return <ServerPicture uri={cover} style={styles.cover} />;
  return <Picture name={icons[meta_type] ?? 'file.other'} size={ICON} />;
}

interface Props {
  entry: DeptFile;
  /** The searched text, which is highlighted. */
  searchText?: string;
  /** The texts at both ends of the line below the name. */
  left?: string;
  right?: string;
  onPress?: () => void;
  /** Shown at the end of the row. */
  children?: ReactNode;
}

/** A folder, a file or a download. */
export function FileRow({ entry, searchText, left, right, onPress, children }: Props) {
  // Without `onPress` the main part is a plain `View`, and the conditional spread below then adds
  // neither `onPress` nor `row` to it.
  const Main = onPress ? Tap : View;
  return (
    <View style={styles.row}>
      <Main style={styles.main} {...(onPress && { onPress, row: true })}>
        <FileIcon entry={entry} />
        <View style={styles.words}>
          <Text style={styles.name} numberOfLines={2}>
            <Highlighted text={entry.name} sought={searchText} />
          </Text>
          <View style={styles.line}>
            <Text style={[styles.quiet, styles.left]} numberOfLines={1}>
              {left}
            </Text>
            <Text style={styles.quiet}>{right}</Text>
          </View>
        </View>
      </Main>
      {children}
    </View>
  );
}

/** The checkbox of a file's row. Selecting the first file starts the selection mode. */
export const FileTick = ({
  name,
  checked,
  round,
  quiet,
  onPress,
}: {
  name: string;
  checked: boolean;
  round?: boolean;
  /**
   * Draws a smaller box, 16 instead of 22, while the pressable area stays 48 wide.
   */
  quiet: boolean;
  onPress: () => void;
}) => (
  <Tap role="checkbox" aria-checked={checked} aria-label={`选择${name}`} style={styles.tick} onPress={onPress}>
    <Picture name={tickPicture(checked, round)} size={quiet ? 16 : 22} />
  </Tap>
);

/**
 * Also the width and height of a cover, so names line up whichever of the two a row shows.
 * `FileIcon` stands above this constant but reads it only when rendering, after the module has
 * been evaluated.
 */
const ICON = 45;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
    backgroundColor: QKColors.whiteBackground,
  },
  main: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m, paddingRight: space.xs },
  cover: { width: ICON, height: ICON, borderRadius: radius.s, backgroundColor: tone.pressed },
  words: { flex: 1, gap: space.xs },
  name: { fontSize: 16, lineHeight: 22, color: QKColors.default_color },
  line: { flexDirection: 'row', gap: space.s },
  left: { flex: 1 },
  quiet: { fontSize: 12, color: tone.placeholder },
  tick: { width: 48, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
});
