import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { withCount } from '@/core/utils/strings';
import { MARGIN } from '../articles';

interface Props {
  /** Absent until the comments are loaded. */
  total?: number;
  /** The text shown when there are no comments. Leave it out while they are loading. */
  empty?: string | false;
  /** `CommentRow`s. */
  children?: ReactNode;
}

/** The comments under a record, below a grey band and their count. */
export const CommentList = ({ total, empty, children }: Props) => (
  <View style={styles.block}>
    <Text style={styles.heading} role="heading">
      {withCount('全部评论', total)}
    </Text>
    {children}
    {!!empty && total === 0 && (
      <View style={styles.empty}>
        <Picture name="icons.big_sofa" size={96} />
        <Text style={styles.emptyText}>{empty}</Text>
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  block: { borderTopWidth: space.s, borderTopColor: QKColors.bodybj, backgroundColor: QKColors.whiteBackground },
  heading: {
    paddingHorizontal: MARGIN,
    paddingTop: space.l,
    paddingBottom: space.xs,
    fontSize: 16,
    fontWeight: '600',
    color: QKColors.default_color,
  },
  empty: { alignItems: 'center', gap: space.s, paddingVertical: space.xl },
  emptyText: { fontSize: 14, color: tone.placeholder },
});
