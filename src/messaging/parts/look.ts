import { StyleSheet } from 'react-native';
import { QKColors, radius, space, tone } from '@/common/theme';

/** Styles that the screens of notices, mail, memos and schedules share. */
export const look = StyleSheet.create({
  cards: { padding: space.m, gap: space.m },
  card: { padding: space.l, gap: 6, borderRadius: radius.m, backgroundColor: QKColors.whiteBackground },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  fills: { flex: 1 },
  /** The page of a text to read. */
  reading: { padding: space.l, gap: space.s },
  rule: { height: StyleSheet.hairlineWidth, marginVertical: space.xs, backgroundColor: QKColors.splitlineColor },
  heading: { fontSize: 20, lineHeight: 28, fontWeight: '600', color: QKColors.default_color },
  title: { fontSize: 16, lineHeight: 22, color: QKColors.default_color },
  text: { fontSize: 15, lineHeight: 22, color: QKColors.default_color },
  beside: { fontSize: 14, lineHeight: 20, color: QKColors.default },
  quiet: { fontSize: 12, lineHeight: 18, color: tone.placeholder },
  action: { fontSize: 14, lineHeight: 20, color: tone.brand },
  /** The heading above a group of cards. */
  section: { paddingVertical: space.s, paddingHorizontal: space.xs, fontSize: 13, color: QKColors.default },
  hint: { padding: space.xl, fontSize: 14, textAlign: 'center', color: tone.placeholder },
});
