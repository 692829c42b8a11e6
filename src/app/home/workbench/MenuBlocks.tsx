/*
 * Draws the grid of the workbench from blocks that are already complete: which tiles exist, their
 * names and whether they are pending is decided by workbenchBlocks, and a tap only hands the tile
 * back through onPress. Until there are blocks to draw, MenuGap takes the place of the grid, with
 * a failure text and a retry button, or with grey shapes as long as there is no failure. Both
 * share one style sheet, so that the grey shapes have the size of the real pictures.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CountBadge, Tap } from '@/common/controls';
import { Picture, QKColors, QKFontSizes, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { Block, Tile } from './blocks';

/** Longer names have a smaller font, so that they don't touch. */
const LONG = 6;
/**
 * At least 11, because long names are drawn one point smaller and so never go below 10.
 */
const nameSize = Math.max(11, QKFontSizes.content);

interface Props {
  blocks: Block[];
  /**
   * Also gets tiles that open nothing, as these carry a reason to show. Pending tiles are disabled
   * and don't arrive here.
   */
  onPress: (tile: Tile) => void;
}

/** The grid with everything that the user can open. */
export const MenuBlocks = memo(function MenuBlocks({ blocks, onPress }: Props) {
  // A pending tile keeps its full size: a grey square of 44 replaces the picture of 44, and the
  // name is laid out but transparent. If the tile is then allowed, nothing around it moves.
  return blocks.map(({ key, name, icon, tiles }) => (
    <View key={key} style={styles.block}>
      <View style={styles.head}>
        <Picture name={icon} size={22} />
        <Text role="heading" style={styles.heading}>
          {QKI18n.get(name)}
        </Text>
      </View>
      <View style={styles.tiles}>
        {tiles.map((tile) => (
          <Tap
            key={tile.key}
            disabled={tile.pending}
            aria-hidden={tile.pending}
            row
            style={styles.tile}
            onPress={() => onPress(tile)}
          >
            {tile.pending ? (
              <View style={styles.gapTile} />
            ) : (
              <View>
                <Picture name={tile.icon} size={44} />
                <CountBadge count={tile.badge} style={styles.badge} />
              </View>
            )}
            <Text
              style={[styles.name, tile.name.length > LONG && styles.long, tile.pending && styles.hidden]}
              numberOfLines={2}
            >
              {QKI18n.get(tile.name)}
            </Text>
          </Tap>
        ))}
      </View>
    </View>
  ));
});

/** Shown while the menus are loading, or if that failed. */
export const MenuGap = ({ failure, onRetry }: { failure?: string; onRetry: () => void }) =>
  failure ? (
    <View style={[styles.block, styles.failure]}>
      <Text style={styles.reason}>{failure}</Text>
      <Tap style={styles.retry} onPress={onRetry}>
        <Text style={styles.retryText}>重试</Text>
      </Tap>
    </View>
  ) : (
    [1, 2, 3].map((block) => (
      <View key={block} style={[styles.block, styles.gap]}>
        {[1, 2, 3, 4].map((tile) => (
          <View key={tile} style={styles.gapTile} />
        ))}
      </View>
    ))
  );

/**
 * The line height follows the font: 11 gives 14, which is raised to 16, while 14 gives 18. The
 * badge starts at 32 of the 44 points of a picture, so it overlaps the right edge.
 */
const styles = StyleSheet.create({
  block: {
    marginTop: space.m,
    marginHorizontal: space.m,
    paddingBottom: space.s,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s, padding: space.m, paddingBottom: space.xs },
  heading: { fontSize: 15, fontWeight: '600', color: QKColors.default_color },
  tiles: { flexDirection: 'row', flexWrap: 'wrap' },
  // Fits six characters into a quarter of the smallest phone.
  tile: { width: '25%', alignItems: 'center', paddingVertical: space.s, gap: 6, borderRadius: radius.m },
  name: {
    fontSize: nameSize,
    // On tablets, the letters are larger.
    lineHeight: Math.max(16, Math.round(nameSize * 1.3)),
    color: QKColors.default_color,
    textAlign: 'center',
  },
  long: { fontSize: nameSize - 1 },
  hidden: { opacity: 0 },
  badge: { position: 'absolute', left: 32, top: -4 },
  gap: { height: 132, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-around' },
  gapTile: { width: 44, height: 44, borderRadius: radius.l, backgroundColor: tone.field },
  failure: { padding: space.xl, alignItems: 'center' },
  reason: { fontSize: 14, color: tone.placeholder },
  retry: { padding: space.m },
  retryText: { fontSize: 15, color: tone.brand },
});
