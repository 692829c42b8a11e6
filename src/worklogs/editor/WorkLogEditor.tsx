/*
 * Renders the form in which a work log is written, for headquarters and for member schools. The
 * values, loading, saving and leaving belong to useLogEditor; this component maps those values to
 * fields and sends edits back through change as partial updates. The receiver picker is the one
 * piece of state kept here, shown over the form while picking is set. The atHeadquarters flag
 * decides how the type is chosen, where the receivers appear and which picker opens. Until isRead
 * is true, the texts, the photos and the receivers can't be edited.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Page, RadioGroup } from '@/common/controls';
import { areaFrame, CountedTextArea, FieldFrame, FieldGroup, FormField, ValueLine } from '@/common/form';
import { BarButton, ScreenBar } from '@/common/header';
import { FailedFooter, LoadingFooter } from '@/common/list';
import { PhotoField } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { chosenOf, PeopleField } from '@/common/people';
import { space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { getLogTypeList, getZBDrLogType } from '@/core/utils/codes';
import { dateCalc } from '@/core/utils/dates';
import { type LogPicture, planLabel } from '../records';
import type { HeadquartersParams } from '../routes';
import { LogReceiverPicker, SchoolLogReceiverPicker } from './LogReceiverPicker';
import { contentLabel, type Receivers } from './logForm';
import { useLogEditor } from './useLogEditor';

/**
 * Has separate fields for people and for groups, each opening its own picker.
 */
export const UserLogEditZB = ({ params }: ScreenProps<'userLogEditZB'>) => (
  <WorkLogEditor params={params} atHeadquarters />
);

/**
 * Has a single receiver field, and its picker offers both kinds on tabs.
 */
export const UserLogEditSchool = ({ params }: ScreenProps<'userLogEditSchool'>) => (
  <WorkLogEditor params={params} atHeadquarters={false} />
);

/** The form for a new log, a draft or a withdrawn log. */
function WorkLogEditor({ params, atHeadquarters }: { params: HeadquartersParams; atHeadquarters: boolean }) {
  const editor = useLogEditor(params, atHeadquarters);
  const { form, change, reading, isRead } = editor;
  const { values } = form;
  // Undefined while no picker is open. At a school the value only opens the picker; which list is
  // shown there depends on its tabs.
  const [picking, setPicking] = useState<'people' | 'groups'>();
  // Closes the picker in either case, but changes the form only if a selection was handed over, so
  // cancelling leaves the receivers untouched.
  const takeReceivers = (chosen?: Receivers) => {
    setPicking(undefined);
    if (chosen) change(chosen);
  };
  // Both labels follow the log type. An empty plan label hides the second text field, though a
  // text already entered stays in the form's values.
  const [title1, title2] = [contentLabel(values.LogType), planLabel(values.LogType)];

  // The form stores people as strings of ids and names; the field needs value and label pairs.
  const people = chosenOf(values.UserLogReceive, values.UserLogReceiveName).map(({ selectedKey, selectedLabel }) => ({
    value: selectedKey,
    label: selectedLabel,
  }));
  // Given the same shape as people, so that the school form can join both into one list.
  const groups = values.userGroups.map(({ id, title }) => ({ value: id, label: title }));
  // Builds one receiver field. Pressing add does nothing before the form is read, since a picker
  // opened earlier would start from receivers that aren't loaded yet. The error of UserLogReceive
  // is shown at the people field only, which at a school is the combined one.
  const receivers = (key: string, shown: typeof people, parts: 'people' | 'groups') => (
    <PeopleField
      required
      showsAll
      title={QKI18n.get(key)}
      people={shown}
      message={parts === 'groups' ? undefined : form.errorOf('UserLogReceive')}
      onAdd={() => isRead && setPicking(parts)}
    />
  );
  // Log types count from 1, so the label shown for type 2 is the entry at index 1; an index
  // outside the list gives no label.
  const types = getLogTypeList();

  // Submitting needs a non-empty main text and no save in progress. The plan text isn't part of
  // this condition.
  const bar = (
    <ScreenBar
      left={<BarButton title={QKI18n.get('Cancel')} onPress={editor.leave} />}
      right={<BarButton title="提交" disabled={!values.LogContent || form.saving} onPress={editor.submit} />}
    />
  );
  // A log written for an earlier day shows yesterday's date as plain text, and at headquarters
  // offers only the first type. Photos are identified by their FileName and shown by thumbnail, or
  // by the full image where there is none.
  return (
    <Page scroll bar={bar}>
      {reading.failed && <FailedFooter onPress={reading.reload} />}
      <FieldGroup>
        {!!params.isWriteUp && (
          <FieldFrame title="补写日期" required>
            <ValueLine text={dateCalc(-1, true)} isPlaceholder={false} icon={false} />
          </FieldFrame>
        )}
        {atHeadquarters ? (
          <FieldFrame title="类型" required>
            <RadioGroup
              label="类型"
              options={params.isWriteUp ? getZBDrLogType.slice(0, 1) : getZBDrLogType}
              value={values.LogType}
              onChange={(type) => change({ LogType: Number(type) })}
            />
          </FieldFrame>
        ) : (
          <>
            <FormField
              type="selectPicker"
              textTitle="类型"
              isNeed
              data={types}
              value={[String(values.LogType)]}
              extra={types[values.LogType - 1]?.label}
              onOk={([type]) => change({ LogType: Number(type) })}
            />
            {receivers('Recipient', [...people, ...groups], 'people')}
          </>
        )}
      </FieldGroup>
      <FieldGroup>
        <LogText
          required
          title={title1}
          editable={isRead}
          value={values.LogContent}
          onChange={(LogContent) => change({ LogContent })}
        />
        {!!title2 && (
          <LogText
            title={title2}
            editable={isRead}
            value={values.PlanLogContent}
            onChange={(PlanLogContent) => change({ PlanLogContent })}
          />
        )}
        {!isRead && reading.loading && <LoadingFooter />}
        <PhotoField<LogPicture>
          title="添加图片"
          readOnly={!isRead}
          photos={values.uploadFiles}
          onChange={(uploadFiles) => change({ uploadFiles })}
          target={{ path: 'dr/UploadDRFiles', terse: true }}
          picture={(photo) => photo.thumb_url ?? photo.image_url}
          identity={(photo) => photo.attachment_info?.FileName}
          hold={form.hold}
          onBusy={editor.onBusy}
        />
      </FieldGroup>
      {atHeadquarters && (
        <FieldGroup>
          {receivers('Recipient', people, 'people')}
          {receivers('ReciveGroup', groups, 'groups')}
        </FieldGroup>
      )}
      {picking &&
        (atHeadquarters ? (
          <LogReceiverPicker isGroup={picking === 'groups'} receivers={values} viewEditCallback={takeReceivers} />
        ) : (
          <SchoolLogReceiverPicker receivers={values} viewEditCallback={takeReceivers} />
        ))}
    </Page>
  );
}

interface TextProps {
  title: string;
  required?: boolean;
  /**
   * False until the log has been read, so that typing can't begin in a field whose text is still
   * to come.
   */
  editable: boolean;
  value: string;
  /**
   * Receives the complete new text, which the caller wraps as a partial change of the form.
   */
  onChange: (text: string) => void;
}

/**
 * A required field also gets the taller area, so the main text has more room than the plan. The
 * number below is the string's length, which counts UTF-16 units: an emoji may count as two.
 */
const LogText = ({ title, required, value, onChange, editable }: TextProps) => (
  <FieldFrame title={title} required={required}>
    <View style={[styles.area, required && styles.main]}>
      <CountedTextArea
        aria-label={title}
        placeholder="请输入内容…"
        editable={editable}
        value={value}
        onChangeText={onChange}
      />
      <Text style={styles.count}>{value.length}</Text>
    </View>
  </FieldFrame>
);

/**
 * In the style array main comes after area, so its height of 168 replaces 124 while the rest of
 * the frame is kept.
 */
const styles = StyleSheet.create({
  area: { ...areaFrame, height: 124, marginTop: space.s },
  main: { height: 168 },
  count: { fontSize: 12, color: tone.placeholder, textAlign: 'right' },
});
