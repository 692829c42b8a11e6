/*
 * Fills a form from the record held in the store's `ChooseTemp`, saves it with `updatePreTemp` and
 * opens the saved result as a preview. Whoever navigates here must therefore put the template,
 * draft or copied leaflet into the store first. The address and id from the last save are kept, so
 * pressing the button again with nothing changed and no picture under way just reopens that
 * preview. Pictures are uploaded one by one and merged into the form by section position, while
 * text fields and days write to the form directly.
 */
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useStore } from 'react-redux';
import { Tap } from '@/common/controls';
import { FieldFrame, FieldGroup, FormField, FormPage, pickDate, useForm, ValueLine } from '@/common/form';
import { useSingleFlight } from '@/common/hooks';
import { addPhotos } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { radius, space, tone } from '@/common/theme';
import { updatePreTemp } from '@/core/actions/recruitment';
import type { RootState } from '@/core/store';
import { dayText, serverDate } from '@/core/utils/dates';
import { loadable } from '@/platform/links';
import { leafletsChanged, type TemplateContent } from './leaflet';
import { draftOf, isBlank, missing, valuesOf } from './leafletForm';
import { Banner, SectionFields } from './SectionFields';

/**
 * Makes the cover square, matching its square thumbnail in the form. Section pictures get no crop.
 */
const COVER = { width: 640, height: 640 };

/** Edits the chosen template, draft or copy of a leaflet. "预览" saves it and opens its page. */
export function LeafletEditor({ navigation, params }: ScreenProps<'TemplateEdit'>) {
  const store = useStore<RootState>();
  // The initializer runs once on mount, so a later dispatch to `ChooseTemp` can't swap the record
  // under an open form. `start` and `save` both work from this same object.
  const [chosen] = useState(() => store.getState().tuiguan.ChooseTemp);
  // Undefined until a save has succeeded, which is how `submit` knows that there is a preview to
  // return to.
  const [stored, setStored] = useState<{ url: string; bkId: string }>();
  // `pre` makes the page offer publishing and saving for `bkId` in place of sharing and copying.
  const showPreview = (page: { url: string; bkId: string }) =>
    navigation.navigate('TemplatePublishDetail', { ...page, pre: true });
  const form = useForm({
    start: () => valuesOf(chosen, params?.copy),
    missing,
    save: (values) => updatePreTemp(draftOf(values, chosen, params?.copy)),
    stays: true,
    again: true,
    // Announces the change before navigating, so it is already known when the user leaves the
    // preview.
    saved: ({ data }) => {
      leafletsChanged();
      // The answer's `id` travels as `bkId`; the preview page sends it back as `id` when the
      // leaflet is published or saved.
      const page = { url: data?.url, bkId: data?.id };
      setStored(page);
      showPreview(page);
    },
    unsure: leafletsChanged,
  });
  const { DateStart, DateEnd, cover, sections } = form.values;

  // Uses the function form of `form.set` because an upload may end long after the render that
  // began it; the change then applies to the values passed in, not to old ones. Only the section
  // at `place` is replaced: with place 1 of three, sections 0 and 2 stay the same objects.
  const changeSection = (place: number, change: (section: Required<TemplateContent>) => TemplateContent) =>
    form.set((held) => ({
      sections: held.sections.map((section, at) => (at === place ? { ...section, ...change(section) } : section)),
    }));
  // Resolves to false if no file came back and to true once the picture is in the form. Only the
  // first file is used.
  const addPicture = async (place: number | 'cover', onChosen: () => void) => {
    const crop = place === 'cover' ? COVER : undefined;
    const [file] = await addPhotos({ functionType: 'RecruitFile' }, { crop, onChosen });
    if (!file) return false;
    const picture = { RelativePath: file.url, ImagePath: file.thumb_fullUrl };
    // A new cover replaces the old one, while a section picture is appended to those already
    // there.
    if (place === 'cover') form.set({ cover: picture });
    else changeSection(place, ({ contentImageList }) => ({ contentImageList: [...contentImageList, picture] }));
    return true;
  };
  // `adding` is assigned only when `addPicture` has returned its promise, at its first await.
  // `onChosen` must therefore run later than that, because reading the constant earlier throws a
  // ReferenceError.
  const [choosePicture, choosing] = useSingleFlight((place: number | 'cover') => {
    const adding: Promise<boolean> = addPicture(place, () => form.hold(adding));
    return adding;
  });
  // Unchanged values aren't sent again, because that would create a second leaflet.
  const submit = () => (stored && !form.changed && !choosing ? showPreview(stored) : form.submit());

  // `title` supplies both label and placeholder. The height follows the limit: 20 characters or
  // fewer give 2 lines, as for the title, and the 80 of the introduction give 3.
  const area = (name: 'Title' | 'OrgNameText' | 'Introduction' | 'Address', title: string, maxLength: number) => (
    <FormField
      type="textArea"
      textTitle={`${title}：`}
      isNeed
      maxLength={maxLength}
      lines={maxLength > 20 ? 3 : 2}
      placeholderText={`在此处输入${title}…`}
      {...form.text(name)}
    />
  );
  // The stored text keeps its hyphens and only the display swaps them for slashes. `limits` ties
  // each day to the other, so the picker is told not to offer an end before the start.
  const day = (name: 'DateStart' | 'DateEnd', prompt: string, limits: { min?: Date; max?: Date }) => (
    <ValueLine
      name={name === 'DateStart' ? '开始时间' : '截止时间'}
      text={form.values[name].replaceAll('-', '/') || prompt}
      isPlaceholder={!form.values[name]}
      icon={false}
      style={styles.day}
      onPress={async () => {
        const picked = await pickDate({ title: prompt, value: serverDate(form.values[name]), ...limits });
        // A picker closed without a choice leaves the stored day as it was.
        if (picked) form.set({ [name]: dayText(picked) });
      }}
    />
  );
  // The form has one error for all sections, so it is shown at the first one without text. With
  // sections 1 and 2 blank it stands at 1, and at 2 once 1 is filled. If none is blank the index
  // is -1, which matches no section.
  const firstBlank = sections.findIndex(({ ContentText }) => isBlank(ContentText));

  return (
    <FormPage form={{ ...form, submit }} action="预览" atFoot>
      <FieldGroup>
        {area('Title', '微单标题', 20)}
        <FieldFrame title="微单封面：">
          <Tap aria-label="微单封面 点击替换" style={styles.coverLine} onPress={() => choosePicture('cover')}>
            <Image source={cover.ImagePath ? { uri: loadable(cover.ImagePath) } : undefined} style={styles.cover} />
            <Text style={styles.hint}>点击替换</Text>
          </Tap>
        </FieldFrame>
      </FieldGroup>
      <FieldGroup>
        {area('OrgNameText', '机构名称', 12)}
        <FieldFrame title="活动时间：" required message={form.errorOf('DateStart') ?? form.errorOf('DateEnd')}>
          <View style={styles.days}>
            {day('DateStart', '请选择开始时间', { max: serverDate(DateEnd) })}
            <Text style={styles.hint}>至</Text>
            {day('DateEnd', '请选择截止时间', { min: serverDate(DateStart) })}
          </View>
        </FieldFrame>
        {area('Introduction', '活动简介', 80)}
      </FieldGroup>
      {sections.map((section, place) => (
        <SectionFields
          // biome-ignore lint/suspicious/noArrayIndexKey: the template fixes the sections and their order
          key={place}
          section={section}
          error={place === firstBlank ? form.errorOf('sections') : undefined}
          onChange={(changes) => changeSection(place, () => changes)}
          onAddPicture={() => choosePicture(place)}
        />
      ))}
      <FieldGroup>
        <Banner title="联系我们" />
        <FormField
          textTitle="联系电话："
          isNeed
          maxLength={20}
          placeholderText="在此处输入联系电话…"
          {...form.text('Telephone')}
        />
        {area('Address', '联系地址', 100)}
      </FieldGroup>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  coverLine: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingVertical: space.s,
  },
  cover: { width: 72, height: 72, borderRadius: radius.m, backgroundColor: tone.field },
  hint: { fontSize: 14, color: tone.placeholder },
  days: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  day: { flex: 1 },
});
