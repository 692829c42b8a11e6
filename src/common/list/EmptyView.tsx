/*
 * Draws the placeholder for content that turned out empty, in two layers. The inner one stacks a
 * picture over whatever children it is given, and can be used alone by views that do their own
 * positioning. The outer one adds the sizing and one or two lines of text, passing its picture
 * through.
 */
import type { ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { pictureOf, QKColors, QKWHs, space, tone } from '@/common/theme';

const noData = () => '暂无数据';

interface EmptyPictureProps {
  source?: ImageSourcePropType;
  children?: ReactNode;
}

/** A picture of an empty box, with `children` below. */
export const EmptyPicture = ({ source = pictureOf('icons.empty'), children }: EmptyPictureProps) => (
  <View style={styles.block}>
    <Image source={source} style={styles.picture} resizeMode="contain" accessible={false} />
    {children}
  </View>
);

interface EmptyViewProps {
  first_title?: string;
  /**
   * Also decides the look of the first line: without a second one, that line gets the smaller,
   * paler `alone` style.
   */
  second_title?: string;
  /**
   * Left undefined, it reaches `EmptyPicture` as undefined, so the default picture there applies.
   */
  img_empty?: ImageSourcePropType;
  /** Fills the space that is left in a list, instead of a whole page. */
  inList?: boolean;
  emptyWrap_style?: StyleProp<ViewStyle>;
  /**
   * Comes last in the style arrays of both lines, so it overrides their size and colour, `alone`
   * included.
   */
  textStyle?: StyleProp<TextStyle>;
}

/** Fills a page that has nothing to show. */
export const EmptyView = ({
  first_title,
  second_title,
  img_empty,
  inList,
  emptyWrap_style,
  textStyle,
}: EmptyViewProps) => (
  <View style={[inList ? styles.inList : styles.page, emptyWrap_style]}>
    <EmptyPicture source={img_empty}>
      <Text style={[styles.first, !second_title && styles.alone, textStyle]}>{first_title ?? noData()}</Text>
      {!!second_title && <Text style={[styles.second, textStyle]}>{second_title}</Text>}
    </EmptyPicture>
  </View>
);

/**
 * The second line never gets smaller than 12: at a scale of 1, 11 is raised to 12, while at 1.2 it
 * becomes 13.2.
 */
const styles = StyleSheet.create({
  block: { alignItems: 'center', paddingHorizontal: space.xl },
  picture: { width: 162, height: 130, marginBottom: 18 * QKWHs.scale_rx },
  page: {
    width: QKWHs.width_window,
    height: QKWHs.height_window - QKWHs.header_height,
    alignItems: 'center',
    justifyContent: 'center',
  },
  inList: { flexGrow: 1, minHeight: 400, alignItems: 'center', justifyContent: 'center' },
  first: {
    fontSize: 15 * QKWHs.scale_rx,
    color: QKColors.default_color,
    marginBottom: 8 * QKWHs.scale_rx,
    textAlign: 'center',
  },
  // The same as in an empty list.
  alone: { fontSize: 14, color: tone.placeholder },
  second: { fontSize: Math.max(12, 11 * QKWHs.scale_rx), color: tone.placeholder, textAlign: 'center' },
});
