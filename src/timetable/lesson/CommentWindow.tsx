/*
 * Edits one student's scores, comment text and pictures in a form that starts from the values in
 * the row. useForm holds the working copy, and the inputs write to it through set or form.text, so
 * the row itself stays untouched until the parent hears of a save. A save first has to pass the
 * check for missing values. Afterwards the parent gets the new comment through onSaved, or a call
 * to onUnsure if the outcome is unknown.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Card, Stars } from '@/common/controls';
import { FieldGroup, FormField, FormPage, useForm } from '@/common/form';
import { PhotoField } from '@/common/media';
import { QKColors, space, tone } from '@/common/theme';
import { apiSaveComment } from '../operations';
import { type ClassPhoto, lessonUploads, setActivePhoto } from './lesson';
import { FeaturedMark } from './lessonParts';
import { type Comment, type CommentRow, scores } from './useLessonStudents';

interface Props {
  /**
   * Supplies the form's starting values, so the parent gives the window a new key for each
   * student.
   */
  row: CommentRow;
  /**
   * Receives the values that were submitted, for the parent to put into its own list.
   */
  onSaved: (comment: Comment) => void;
  /** Called when the user closes the form after a save whose response was lost. */
  onUnsure: () => void;
  /**
   * The parent has to stop rendering the window here.
   */
  onClose: () => void;
}

/** The form for the comment on one student. */
export function CommentWindow({ row, onSaved, onUnsure, onClose }: Props) {
  const { RealName = '', TeachRecordID, totalScore, performanceScore, assignmentScore, comment, photos } = row;
  const form = useForm<Comment>({
    start: { totalScore, performanceScore, assignmentScore, comment, photos },
    // Returns the field to complete and its message, or false when nothing is missing. Scores are
    // checked first, in the order of scores, and 0 counts as not given. A comment of spaces alone
    // is trimmed to nothing and so is missing as well.
    missing: (values) => {
      const score = scores.find(({ name }) => !values[name]);
      return score ? [score.name, score.missing] : !values.comment?.trim() && ['comment', '请输入学员点评'];
    },
    // The request has its own names for the scores: assignmentScore goes out as
    // evalCoursewareScore and performanceScore as evalNetworkScore. The pictures travel as one
    // JSON string, including their featured flags.
    save: (values) =>
      apiSaveComment({
        teachRecordID: TeachRecordID,
        evalContent: values.comment,
        evalTeacherScore: values.totalScore,
        evalCoursewareScore: values.assignmentScore,
        evalNetworkScore: values.performanceScore,
        options: JSON.stringify(values.photos),
      }),
    done: '点评成功',
    // The reply is ignored; what the form sent is what the parent gets.
    saved: (_reply, values) => onSaved(values),
    unsure: onUnsure,
    onClose,
  });
  // Pictures and stars are controlled by these values. Toggling a featured mark builds a new array
  // with setActivePhoto instead of changing the photo in place.
  const { values, set } = form;

  return (
    <FormPage form={form} title={`学员${RealName}`} atFoot>
      <Card style={styles.scores}>
        {scores.map(({ name, label }) => (
          <View key={name}>
            <View style={styles.score}>
              <Text style={styles.label}>{label}：</Text>
              <Stars label={label} value={values[name]} onChange={(score) => set({ [name]: score })} />
            </View>
            {!!form.errorOf(name) && <Text style={styles.missing}>{form.errorOf(name)}</Text>}
          </View>
        ))}
      </Card>
      <FieldGroup>
        <FormField
          isNeed
          type="textArea"
          textTitle="老师评语"
          placeholderText={`请输入对${RealName}学员的评语`}
          maxLength={500}
          {...form.text('comment')}
        />
        <PhotoField<ClassPhoto>
          {...lessonUploads}
          title="上传课堂图片"
          columns={3}
          photos={values.photos}
          onChange={(next) => set({ photos: next })}
          hold={form.hold}
          over={({ essence }, index) => (
            <FeaturedMark essence={essence} onPress={() => set({ photos: setActivePhoto(values.photos, index) })} />
          )}
        />
      </FieldGroup>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  scores: { gap: 0, paddingVertical: space.s },
  score: { flexDirection: 'row', alignItems: 'center' },
  label: { fontSize: 15, color: QKColors.default_color },
  missing: { fontSize: 12, lineHeight: 16, color: tone.danger },
});
