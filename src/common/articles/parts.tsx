import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Picture, QKColors, QKWHs, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { formatMsgTime } from '@/core/utils/dates';
import { Avatar, Tap } from '../controls';
import { ServerPicture } from '../media/ServerPicture';

/** The space beside articles and their rows. Large pictures are as wide as the window without it. */
export const MARGIN = 13;

/** The pull-to-refresh text of article lists. */
export const REFRESH_TITLE = '正在努力加载数据．．．';

const sized = (width: number, ratio: number) => ({ width: Math.round(width), height: Math.round(width / ratio) });
const small = sized((QKWHs.width_window - 36) / 3, 1.43);
const large = sized(QKWHs.width_window - 2 * MARGIN, 1.85);

export interface CoverRecord {
  coverPath?: string;
}

/**
 * A cover picture with a fixed size, so that the layout doesn't move when it loads. The children are centred over it.
 */
export const Cover = ({ address, wide, children }: { address?: string; wide?: boolean; children?: ReactNode }) => (
  <View style={[styles.cover, wide ? large : small]}>
    {!!address && <ServerPicture uri={address} transition={150} />}
    {children}
  </View>
);

/** All covers side by side. */
export const Covers = ({ covers }: { covers: CoverRecord[] }) =>
  covers.length > 0 && (
    <View style={styles.covers}>
      {covers.map(({ coverPath }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an item can hold one picture twice
        <Cover key={index} address={coverPath} />
      ))}
    </View>
  );

/** The frame of a row in a list of articles. `beside`: the children are laid out side by side. */
export const ArticleRow = (props: { beside?: boolean; onPress: () => void; children: ReactNode }) => (
  <Tap row style={styles.row} onPress={props.onPress}>
    <View style={[styles.inRow, props.beside && styles.beside]}>{props.children}</View>
  </Tap>
);

export const RowTitle = ({ children }: { children: ReactNode }) => (
  <Text style={styles.rowTitle} numberOfLines={3}>
    {children}
  </Text>
);

interface MetaProps {
  collected?: boolean;
  author?: string;
  comments?: number;
  date?: string;
}

export const MetaLine = ({ collected, author, comments = 0, date }: MetaProps) => (
  <View style={styles.meta}>
    {collected && <Text style={styles.collected}>{QKI18n.get('followed')}</Text>}
    <Text style={[styles.quiet, styles.shrinks]} numberOfLines={1}>
      {author}
    </Text>
    <Text style={styles.quiet}>{`${comments}${QKI18n.get('evaluationtext')}`}</Text>
    <Text style={styles.quiet}>{formatMsgTime(date)}</Text>
  </View>
);

interface AuthorProps {
  name?: string;
  picture?: string;
  date?: string;
  size?: number;
  /** Aligned to the end of the line. */
  children?: ReactNode;
}

export const AuthorLine = ({ name, picture, date, size = 32, children }: AuthorProps) => (
  <View style={styles.author}>
    <Avatar name={name} picture={picture} size={size} color={tone.person} />
    <View style={styles.fill}>
      <Text style={styles.name} numberOfLines={1}>
        {name}
      </Text>
      <Text style={styles.quiet}>{formatMsgTime(date)}</Text>
    </View>
    {children}
  </View>
);

/** An open article: its title above the children. */
export const Article = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={styles.article}>
    <Text style={styles.title} selectable role="heading">
      {title}
    </Text>
    {children}
  </View>
);

export const Summary = ({ text }: { text?: string }) =>
  !!text && (
    <Text style={styles.summary} selectable>
      {text}
    </Text>
  );

export const PlayMark = ({ size }: { size: number }) => <Picture name="player.icon_video_play" size={size} />;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  shrinks: { flexShrink: 1 },
  cover: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: radius.s,
    backgroundColor: tone.pressed,
  },
  covers: { flexDirection: 'row', flexWrap: 'wrap', gap: space.xs },
  row: { paddingHorizontal: MARGIN },
  inRow: {
    gap: space.s,
    paddingVertical: MARGIN,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  beside: { flexDirection: 'row', gap: space.m },
  rowTitle: { fontSize: 17, lineHeight: 24, color: QKColors.default_color },
  meta: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  quiet: { flexShrink: 0, fontSize: 12, lineHeight: 18, color: tone.placeholder },
  collected: {
    flexShrink: 0,
    paddingHorizontal: 3,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.s,
    borderColor: tone.brand,
    fontSize: 12,
    color: tone.brand,
  },
  author: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { fontSize: 14, lineHeight: 20, color: QKColors.default_color },
  article: { gap: space.m, paddingHorizontal: MARGIN, paddingVertical: space.l },
  title: { fontSize: 22, lineHeight: 31, fontWeight: '600', color: QKColors.darkText },
  summary: { fontSize: 16, lineHeight: 26, color: QKColors.default_color },
});
