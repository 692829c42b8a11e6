/*
 * Draws what a parent said about a lesson, for a student's record as well as a lesson's own.
 * Scores come first, then the text, then the tags. Missing scores and tags leave no empty row,
 * while a missing text is replaced by a notice.
 */
import { Text, View } from 'react-native';
import { Stars, StatusTag } from '@/common/controls';
import type { StudentTeachRecord, TeachRecord } from '@/core/store/teachRecords';
import { QKI18n } from '@/core/text';
import { layout, text } from './look';

interface Props {
  of: StudentTeachRecord | TeachRecord;
  /** Shown before the stars for the teacher. */
  label: string;
}

/** A parent's evaluation of a lesson: stars, text and tags. */
export function Evaluation({ of, label }: Props) {
  const { parent_evaluate_teacherScore: teacher = 0, parent_evaluate_content = '', parent_evaluate_options = [] } = of;
  // Each key also names the translated label. With a courseware score of 5 and no network score,
  // only the entry for `Courseware` remains.
  const scores = Object.entries({
    Courseware: of.parent_evaluate_coursewareScore ?? 0,
    Network: of.parent_evaluate_networkScore ?? 0,
  }).filter(([, score]) => score > 0);
  // Text of nothing but spaces counts as no text; any other is shown untrimmed.
  const said = parent_evaluate_content.trim() !== '';
  // Comparisons such as `teacher > 0` yield a boolean. A bare 0 would be rendered as text outside
  // a `Text`, which React Native doesn't allow.
  return (
    <>
      {(teacher > 0 || scores.length > 0) && (
        <View style={layout.wrapping}>
          {teacher > 0 && <Text style={text.beside}>{label}:</Text>}
          {teacher > 0 && <Stars value={teacher} size={12} label={label} />}
          {scores.map(([key, score]) => (
            <Text key={key} style={text.beside}>{`${QKI18n.get(key)}:${score}${QKI18n.get('Star')}`}</Text>
          ))}
        </View>
      )}
      <Text style={said ? text.running : text.faint} selectable>
        {said ? parent_evaluate_content : QKI18n.get('no_suggestion')}
      </Text>
      {parent_evaluate_options.length > 0 && (
        <View style={layout.wrapping}>
          {parent_evaluate_options.map((tag) => (
            <StatusTag key={tag} text={tag} look="brand" />
          ))}
        </View>
      )}
    </>
  );
}
