/*
 * Draws the fields of one leaflet section and keeps no state of its own. Edits go up as partial
 * changes, which the editor merges into the section, and the result returns as a new `section`.
 * Removing a picture is worked out here, while choosing and uploading one is left to the parent.
 * The section title is only displayed.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { FieldFrame, FieldGroup, FormField } from '@/common/form';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { loadable } from '@/platform/links';
import type { TemplateContent } from './leaflet';

/**
 * Reaching this number hides the add button; `onAddPicture` isn't otherwise guarded here. With two
 * pictures the frame title reads (2/6).
 */
const MOST_PICTURES = 6;

/**
 * Exported because the editor gives its contact group the same heading.
 */
export const Banner = ({ title }: { title: string }) => (
  <Text role="heading" style={styles.banner}>
    {title}
  </Text>
);

interface Props {
  /**
   * `Required` guarantees a text and a picture list, so the code below needs no checks for absent
   * fields.
   */
  section: Required<TemplateContent>;
  error?: string;
  /**
   * Takes just the fields that change; the parent spreads them over the section, so those left out
   * keep their values.
   */
  onChange: (changes: TemplateContent) => void;
  /**
   * Returns nothing, as the new picture arrives later through `section`.
   */
  onAddPicture: () => void;
}

/** One section of a leaflet in the editor: its text and its pictures. */
export function SectionFields({ section, error, onChange, onAddPicture }: Props) {
  const pictures = section.contentImageList;
  // Removes by position because a picture may occur twice: deleting place 1 from [a, b, b] leaves
  // [a, b], whereas matching by path would drop both. `filter` builds a new array, so the form's
  // own list isn't mutated.
  const _delePic = (place: number) => onChange({ contentImageList: pictures.filter((_, at) => at !== place) });
  return (
    <FieldGroup>
      <Banner title={section.ContentTitle} />
      <FormField
        type="textArea"
        textTitle="内容详情："
        isNeed
        maxLength={500}
        placeholderText="在此处输入内容详情…"
        value={section.ContentText}
        error={error}
        onChangeText={(ContentText) => onChange({ ContentText })}
      />
      <FieldFrame title={`内容图片：(${pictures.length}/${MOST_PICTURES})`}>
        {pictures.map(({ ImagePath }, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: one picture may stand there twice
          <View key={place} style={styles.frame}>
            <Image source={{ uri: loadable(ImagePath) }} style={styles.picture} aria-label={`图片${place + 1}`} />
            <Tap aria-label={`删除图片${place + 1}`} hitSlop={8} style={styles.remove} onPress={() => _delePic(place)}>
              <Picture name="icons.close" size={14} style={styles.cross} />
            </Tap>
          </View>
        ))}
        {pictures.length < MOST_PICTURES && (
          <Tap row aria-label="添加图片" style={styles.add} onPress={onAddPicture}>
            <Picture name="icons.recruit_add" size={24} />
          </Tap>
        )}
      </FieldFrame>
    </FieldGroup>
  );
}

/**
 * The remove button is 28 wide, and its `hitSlop` of 8 on each side makes 44 touchable. The banner
 * needs `overflow: 'hidden'` because iOS otherwise doesn't clip a text's background to its rounded
 * corners.
 */
const styles = StyleSheet.create({
  banner: {
    alignSelf: 'center',
    overflow: 'hidden',
    marginTop: space.l,
    paddingHorizontal: space.xl,
    paddingVertical: 6,
    borderRadius: radius.l + 4,
    fontSize: 15,
    fontWeight: '600',
    color: tone.brand,
    backgroundColor: tone.brandSoft,
  },
  frame: { marginTop: space.s },
  picture: { width: '100%', aspectRatio: 1.6, borderRadius: radius.m, backgroundColor: tone.field },
  remove: {
    position: 'absolute',
    top: space.s,
    right: space.s,
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: tone.mask,
  },
  cross: { tintColor: QKColors.lightText },
  add: {
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: space.s,
    borderRadius: radius.m,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: QKColors.disableButton,
  },
});
