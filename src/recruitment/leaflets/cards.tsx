/*
 * Draws the cards of both leaflet lists on one shared frame with a cover, texts and an optional
 * bar of cells. A published leaflet opens its page and has no bar, while an unpublished one opens
 * the editor and offers three actions. A share has two counts and two actions. The sizes are
 * constants because the share list computes the position of its first-use hint from them.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { StatusTag, Tap } from '@/common/controls';
import { Picture, type PictureName, QKColors, radius, space, tone } from '@/common/theme';
import { dateFormat, serverDate } from '@/core/utils/dates';
import { loadable } from '@/platform/links';
import { type CustomizedInfo, isEnded, isPublished, type ShareDetail } from './leaflet';

/**
 * Cover side, least height of a share's texts and part of `FIRST_BAR`. That sum is 96 + 22 = 118
 * plus three times `space.m`, so the hint moves along when a size here changes.
 */
const COVER = 96;
const BAR = 44;
/**
 * The share list subtracts it twice from the window width to find the width of a cell.
 */
export const CARD_MARGIN = space.m;
/** The distance from the top of the list to the middle of the first card's button bar. */
export const FIRST_BAR = CARD_MARGIN + COVER + 2 * space.m + BAR / 2;

interface Cell {
  icon: PictureName;
  text: string;
  /** The label for screen readers: what the number counts. */
  label?: string;
  /**
   * Without it the cell is a plain count: disabled, uncoloured and announced as a note.
   */
  onPress?: () => void;
}

interface CardProps {
  /**
   * Optional because a share can come without its leaflet; the cover then stays an empty box.
   */
  leaflet?: CustomizedInfo;
  onPress: () => void;
  /**
   * Left out for published leaflets, which then get no bar at all.
   */
  cells?: Cell[];
  children: ReactNode;
}

/**
 * The upper part and each cell are separate touch targets side by side, so pressing a cell doesn't
 * also open the card. The icon is the key, so one card can't use the same icon twice.
 */
const Card = ({ leaflet, onPress, cells, children }: CardProps) => (
  <View style={styles.card}>
    <Tap row style={styles.upper} onPress={onPress}>
      <Image
        source={leaflet?.CoverImagePath ? { uri: loadable(leaflet.CoverImagePath) } : undefined}
        style={styles.cover}
        aria-hidden
      />
      <View style={styles.texts}>{children}</View>
    </Tap>
    {cells && (
      <View style={styles.bar}>
        {cells.map(({ icon, text, label, onPress: press }) => (
          <Tap
            key={icon}
            row
            role={press ? 'button' : 'note'}
            aria-label={label && `${label} ${text}`}
            disabled={!press}
            style={styles.cell}
            onPress={press}
          >
            <Picture name={icon} size={16} style={press && styles.acts} />
            <Text style={[styles.cellText, press && styles.actsText]}>{text}</Text>
          </Tap>
        ))}
      </View>
    )}
  </View>
);

/**
 * Each action receives the leaflet given to the card, so a list can pass the same functions to
 * every row.
 */
type LeafletActions = Record<'onOpen' | 'onEdit' | 'onPublish' | 'onDelete', (leaflet: CustomizedInfo) => void>;

export function LeafletCard({
  leaflet,
  onOpen,
  onEdit,
  onPublish,
  onDelete,
}: LeafletActions & { leaflet: CustomizedInfo }) {
  // The same date is shown as the publishing time of a published leaflet and as the last edit of
  // any other.
  const time = dateFormat(serverDate(leaflet.UpdatedDate), 'yyyy/MM/dd  hh:mm');
  const title = (
    <Text style={styles.title} numberOfLines={3}>
      {leaflet.Title}
    </Text>
  );
  // Whether a leaflet has ended is asked only inside this branch, so an unpublished one shows the
  // editing tag even if its last day is over.
  if (isPublished(leaflet)) {
    return (
      <Card leaflet={leaflet} onPress={() => onOpen(leaflet)}>
        {title}
        {isEnded(leaflet) ? <StatusTag text="已结束" /> : <StatusTag text="已发布" look="warning" />}
        <View style={styles.foot}>
          <Text style={styles.note} numberOfLines={1}>
            发布作者：{leaflet.RealName}
          </Text>
          <Text style={styles.note}>发布时间：{time}</Text>
        </View>
      </Card>
    );
  }
  const cells: Cell[] = [
    { icon: 'icons.recruit_edit', text: '编辑', onPress: () => onEdit(leaflet) },
    { icon: 'icons.recruit_publish', text: '发布', onPress: () => onPublish(leaflet) },
    { icon: 'icons.recruit_delete', text: '删除', onPress: () => onDelete(leaflet) },
  ];
  // Tapping the card does the same as its edit cell.
  return (
    <Card leaflet={leaflet} onPress={() => onEdit(leaflet)} cells={cells}>
      {title}
      <StatusTag text="编辑中" look="info" />
      <Text style={[styles.note, styles.foot]}>最后编辑：{time}</Text>
    </Card>
  );
}

/**
 * These take no argument because the share list binds the row's item itself.
 */
type ShareActions = Record<'onOpen' | 'onShare' | 'onPoster', () => void>;

export function ShareCard({ item, onOpen, onShare, onPoster }: ShareActions & { item: ShareDetail }) {
  const leaflet = item.CustomizedInfo;
  // `||` treats a count of 0 like an absent one: 0 shows “暂无”, 5 shows “5”. Order and icons must
  // match the hint steps in `MyShareList`.
  const cells: Cell[] = [
    { icon: 'icons.tuiguan_apply', label: '报名', text: String(item.SignupNum || '暂无') },
    { icon: 'icons.tuiguan_browse', label: '浏览', text: String(item.BrowseNum || '暂无') },
    { icon: 'icons.tuiguan_share', text: '分享', onPress: onShare },
    { icon: 'icons.tuiguan_poster', text: '海报', onPress: onPoster },
  ];
  return (
    <Card leaflet={leaflet} onPress={onOpen} cells={cells}>
      <View style={styles.shared}>
        <Text style={[styles.title, isEnded(leaflet) && styles.besideStamp]} numberOfLines={2}>
          {leaflet?.Title}
        </Text>
        <Text style={[styles.introduction, isEnded(leaflet) && styles.besideStamp]} numberOfLines={2}>
          {leaflet?.Introduction?.trim()}
        </Text>
        <Text style={[styles.note, styles.foot]}>
          分享时间：{dateFormat(serverDate(item.ShareDate), 'yyyy/MM/dd hh:mm')}
        </Text>
      </View>
      {isEnded(leaflet) && (
        <View style={styles.stamp} role="img" aria-label="已结束">
          <Picture name="icons.tuiguan_over" size={56} />
        </View>
      )}
    </Card>
  );
}

/**
 * A share's texts need at most 2 × 20 + 2 × 17 + 17 for the lines and 2 × 2 for the gaps, 95 in
 * all. That is just below the cover's 96, so at the normal font size the bar stays where
 * `FIRST_BAR` expects it. Allowing another line would push the bar down and misplace the hint.
 * `besideStamp` keeps title and introduction clear of the stamp in the corner.
 */
const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    marginTop: CARD_MARGIN,
    marginHorizontal: CARD_MARGIN,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  upper: { flexDirection: 'row', gap: 10, padding: space.m },
  cover: { width: COVER, height: COVER, borderRadius: radius.s, backgroundColor: tone.field },
  texts: { flex: 1, minWidth: 0, gap: space.xs },
  shared: { minHeight: COVER, gap: 2 },
  title: { fontSize: 15, lineHeight: 20, fontWeight: '600', color: QKColors.default_color },
  introduction: { fontSize: 13, lineHeight: 17, color: QKColors.default },
  note: { fontSize: 12, lineHeight: 17, color: tone.placeholder },
  foot: { marginTop: 'auto' },
  besideStamp: { marginRight: 48 },
  stamp: { position: 'absolute', top: -space.s, right: -space.s },
  bar: {
    height: BAR,
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: QKColors.splitlineColor,
  },
  cell: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  cellText: { fontSize: 14, color: QKColors.default },
  acts: { tintColor: tone.brand },
  actsText: { color: tone.brand },
});
