/*
 * Renders the students who have a comment, each with scores, text and pictures. The parent owns
 * the loaded data and passes it in, so the same list serves the read-only detail screen and the
 * teacher's screen. The presence of onEdit switches between the two: it makes the words pressable,
 * adds the edit icon and puts the featured marks on the pictures. Pressing a picture opens its
 * preview in both modes.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Card, StaleGuard, Stars, Tap } from '@/common/controls';
import { PhotoGrid, previewPhoto } from '@/common/media';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { FeaturedMark, Pending } from './lessonParts';
import { type CommentRow, scores, type useLessonComments } from './useLessonStudents';

interface Props {
  /**
   * The whole result of the hook and not just its rows, because StaleGuard and Pending need the
   * loading state and the reload function too.
   */
  comments: ReturnType<typeof useLessonComments>;
  /** For the teacher: opens a comment to edit it. The pictures then show which ones are featured. */
  onEdit?: (row: CommentRow) => void;
}

/** The comments that have been written on a lesson. */
export function CommentList({ comments, onEdit }: Props) {
  // Students with an absent or empty comment are left out. If nobody remains, Pending decides
  // between loading, failure and the empty message; after a failed load it also appears below rows
  // that are still there.
  const commented = comments.rows.filter(({ comment }) => comment);
  return (
    <Card title="点评记录">
      <StaleGuard of={comments}>
        {commented.map((row) => (
          <View key={row.StudentID} style={styles.comment}>
            {onEdit ? (
              <Tap onPress={() => onEdit(row)}>
                <Words row={row} editable />
              </Tap>
            ) : (
              <Words row={row} />
            )}
            {row.photos.length > 0 && (
              <PhotoGrid
                photos={row.photos}
                over={onEdit && (({ essence }) => <FeaturedMark essence={essence} />)}
                onPress={(photo) => previewPhoto(photo)}
              />
            )}
          </View>
        ))}
      </StaleGuard>
      {(commented.length === 0 || comments.failed) && <Pending load={comments} empty="还没有点评记录" />}
    </Card>
  );
}

/**
 * The score lines follow the order of scores, whose name is also the key of the value in the row.
 * The editable flag merely adds the icon; the press itself is handled by the Tap that the list
 * puts around this.
 */
const Words = ({ row, editable }: { row: CommentRow; editable?: boolean }) => (
  <View style={styles.words}>
    <View style={styles.line}>
      <Text style={styles.name}>{row.RealName}</Text>
      {editable && <Picture name="icons.extra" size={14} />}
    </View>
    {scores.map(({ name, label }) => (
      <View key={name} style={styles.line}>
        <Text style={styles.label}>{label}：</Text>
        <Stars value={row[name]} />
      </View>
    ))}
    <Text style={styles.label}>老师评语</Text>
    <Text style={styles.text}>{row.comment}</Text>
  </View>
);

const styles = StyleSheet.create({
  comment: {
    gap: space.s,
    paddingTop: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  words: { gap: space.xs },
  line: { flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontSize: 15, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  label: { fontSize: 14, lineHeight: 20, color: tone.placeholder },
  text: { fontSize: 15, lineHeight: 22, color: QKColors.default_color },
});
