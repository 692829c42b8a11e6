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
import { contentLabel, hasReceivers, NO_RECEIVERS, type Receivers } from './logForm';
import { useLogEditor } from './useLogEditor';

export const UserLogEditZB = ({ params }: ScreenProps<'userLogEditZB'>) => (
  <WorkLogEditor params={params} atHeadquarters />
);

export const UserLogEditSchool = ({ params }: ScreenProps<'userLogEditSchool'>) => (
  <WorkLogEditor params={params} atHeadquarters={false} />
);

/** Writes a new log, or takes up a draft or a withdrawn one. */
function WorkLogEditor({ params, atHeadquarters }: { params: HeadquartersParams; atHeadquarters: boolean }) {
  const editor = useLogEditor(params, atHeadquarters);
  const { form, change, reading } = editor;
  const [picking, setPicking] = useState<'people' | 'groups'>();
  const takeReceivers = (chosen?: Receivers) => {
    setPicking(undefined);
    if (chosen) change(chosen);
  };
  const [title1, title2] = [contentLabel(form.LogType), planLabel(form.LogType)];

  const people = chosenOf(form.UserLogReceive, form.UserLogReceiveName).map(({ selectedKey, selectedLabel }) => ({
    value: selectedKey,
    label: selectedLabel,
  }));
  const groups = form.userGroups.map(({ id, title }) => ({ value: id, label: title }));
  const receivers = (key: string, shown: typeof people, parts: 'people' | 'groups') => (
    <PeopleField
      required
      showsAll
      title={QKI18n.get(key)}
      people={shown}
      message={parts !== 'groups' && editor.problem === NO_RECEIVERS && !hasReceivers(form) ? NO_RECEIVERS : undefined}
      onAdd={() => editor.isRead && setPicking(parts)}
    />
  );
  const types = getLogTypeList();

  const bar = (
    <ScreenBar
      left={<BarButton title={QKI18n.get('Cancel')} onPress={editor.leave} />}
      right={<BarButton title="提交" disabled={!form.LogContent || editor.saving} onPress={editor.submit} />}
    />
  );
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
              value={form.LogType}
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
              value={[String(form.LogType)]}
              extra={types[form.LogType - 1]?.label}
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
          value={form.LogContent}
          onChange={(LogContent) => change({ LogContent, ischange: true })}
        />
        {!!title2 && (
          <LogText
            title={title2}
            value={form.PlanLogContent}
            onChange={(PlanLogContent) => change({ PlanLogContent, ischange: true })}
          />
        )}
        {!editor.isRead && reading.loading && <LoadingFooter />}
        <PhotoField<LogPicture>
          title="添加图片"
          readOnly={!editor.isRead}
          photos={form.uploadFiles}
          onChange={(uploadFiles) => change({ uploadFiles })}
          target={{ path: 'dr/UploadDRFiles', terse: true }}
          picture={(photo) => photo.thumb_url ?? photo.image_url}
          identity={(photo) => photo.attachment_info?.FileName}
          hold={editor.hold}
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
          <LogReceiverPicker isGroup={picking === 'groups'} receivers={form} viewEditCallback={takeReceivers} />
        ) : (
          <SchoolLogReceiverPicker receivers={form} viewEditCallback={takeReceivers} />
        ))}
    </Page>
  );
}

interface TextProps {
  title: string;
  required?: boolean;
  value: string;
  onChange: (text: string) => void;
}

const LogText = ({ title, required, value, onChange }: TextProps) => (
  <FieldFrame title={title} required={required}>
    <View style={[styles.area, required && styles.main]}>
      <CountedTextArea aria-label={title} placeholder="请输入内容…" value={value} onChangeText={onChange} />
      <Text style={styles.count}>{value.length}</Text>
    </View>
  </FieldFrame>
);

const styles = StyleSheet.create({
  area: { ...areaFrame, height: 124, marginTop: space.s },
  main: { height: 168 },
  count: { fontSize: 12, color: tone.placeholder, textAlign: 'right' },
});
