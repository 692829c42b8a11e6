/*
 * Collects a parent's stars, tags and text for one lesson and posts them through the shared form.
 * The teacher's stars select a level, which decides the tags and the placeholder on offer.
 * `missingIn` names the first gap before saving, and the previous screen's `reload` is handed to
 * the form as `unsure`.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, Card, ChipGroup, Page, QKButton, Stars } from '@/common/controls';
import { areaFrame, CountedTextArea, useForm } from '@/common/form';
import type { ScreenProps } from '@/common/navigation';
import { tone } from '@/common/theme';
import { postStudentParentEvalContent } from '@/core/actions/teach';
import { QKI18n } from '@/core/text';
import { isOnline } from '../lessonTime';
import { layout, text } from '../parts/look';
import { levelOf, missingIn, noEvaluation } from './evaluationLevels';
import { teacherName } from './teacherName';

/**
 * Counted from the start of a save, not its end: if a request fails after 1 second, the button
 * stays disabled for 2 more.
 */
const LOCK_MS = 3000;
const MOST = 2000;

const asOptions = (tags: string[]) => tags.map((tag) => ({ value: tag, label: tag }));

/** The form for a parent's evaluation of a lesson: stars, tags and a text. */
export function StudentParentSuggest({
  params: { teachRecordInfo: lesson, reload },
}: ScreenProps<'StudentParentSuggest'>) {
  const [submiting, setSubmiting] = useState(false);
  // Runs only while the lock is set and releases it once. The cleanup stops the timer when the
  // screen closes earlier.
  useEffect(() => {
    if (!submiting) return;
    const timer = setTimeout(() => setSubmiting(false), LOCK_MS);
    return () => clearTimeout(timer);
  }, [submiting]);

  const form = useForm({
    start: noEvaluation,
    // Whether the lesson is online decides if the network stars are required.
    missing: (values) => missingIn(values, isOnline(lesson)),
    // Sets the lock before the request goes out, so a second tap can't post the evaluation again
    // meanwhile. The tags are sent as one string: two tags a and b become "a,b".
    save: (values) => {
      setSubmiting(true);
      return postStudentParentEvalContent({
        teachRecordId: lesson.teach_record_id,
        evalContent: values.commentRemark,
        evalTeacherScore: values.teacherStar,
        evalCoursewareScore: values.coursewareStar,
        evalNetworkScore: values.networkStar,
        options: values.userChooseOptions.join(),
      });
    },
    done: '评价成功',
    unsure: reload,
  });
  const { values, set, errorOf } = form;
  const level = levelOf(values.teacherStar);

  // The double negation turns an empty message into false, since React Native expects strings to
  // stand inside a Text.
  const problem = (field: keyof typeof values) =>
    !!errorOf(field) && <Text style={[text.faint, styles.problem]}>{errorOf(field)}</Text>;
  // Draws one row of stars with its level title and its error. `cleared` goes into the same update
  // as the stars: a new teacher score empties the chosen tags, because tags of the former level
  // might no longer be on offer but would still be sent.
  const score = (field: 'teacherStar' | 'coursewareStar' | 'networkStar', label: string, cleared?: object) => (
    <View style={layout.rest}>
      <Text style={text.name}>{label}</Text>
      <View style={[layout.wrapping, styles.stars]}>
        <Stars value={values[field]} label={label} onChange={(stars) => set({ [field]: stars, ...cleared })} />
        <Text style={[text.beside, styles.level]}>{levelOf(values[field]).title}</Text>
      </View>
      {problem(field)}
    </View>
  );
  const caption = QKI18n.get('CommentSubmit');
  // `submiting` and `form.saving` are separate: the first disables the button for a fixed time,
  // the second shows that the request is running.
  return (
    <Page scroll foot={<QKButton caption={caption} disable={submiting} loading={form.saving} onPress={form.submit} />}>
      <Card>
        <View style={layout.row}>
          <Avatar name={lesson.teacher_info?.name} picture={lesson.teacher_info?.icon} color={tone.person} />
          {score('teacherStar', teacherName(lesson), { userChooseOptions: [] })}
        </View>
        {level.tags.length > 0 && (
          <ChipGroup
            perRow={3}
            options={asOptions(level.tags)}
            chosen={asOptions(values.userChooseOptions)}
            onChange={(chosen) => set({ userChooseOptions: chosen.map(({ value }) => String(value)) })}
          />
        )}
        <View style={styles.words}>
          <CountedTextArea
            aria-label="评价内容"
            value={values.commentRemark}
            placeholder={QKI18n.get(level.placeholder)}
            maxLength={MOST}
            onChangeText={(commentRemark) => set({ commentRemark })}
          />
        </View>
        {problem('commentRemark')}
      </Card>
      <Card>
        <View style={layout.row}>{score('coursewareStar', QKI18n.get('Courseware'))}</View>
        <View style={layout.row}>{score('networkStar', QKI18n.get('Network'))}</View>
      </Card>
    </Page>
  );
}

/**
 * `problem` is placed after `text.faint` in the style array, so its colour replaces the faint one.
 */
const styles = StyleSheet.create({
  stars: { marginLeft: -5, gap: 0 },
  level: { marginLeft: 5 },
  words: { ...areaFrame, height: 160 },
  problem: { color: tone.danger },
});
