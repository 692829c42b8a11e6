/*
 * Supplies the bars and floating buttons that surround file lists and previews. The header and the
 * bottom bar for selecting files keep no state; they call the `Selection` they are given, so a
 * screen must pass the same one to both and to its list. The general action bar underneath also
 * serves the preview, in its dark form.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { CountBadge, Tap } from '@/common/controls';
import { BarButton, PATH_BAR_HEIGHT, ScreenBar } from '@/common/header';
import { useNavigation } from '@/common/navigation';
import { Picture, type PictureName, QKColors, radius, space, tone } from '@/common/theme';
import type { RootState } from '@/core/store';
import type { Selection } from './useSelection';

/** The top bar while the user is selecting files. `inner`: it replaces the path below the screen's own top bar. */
export const SelectionHeader = ({
  selection,
  title = '批量操作',
  inner,
}: {
  /**
   * Whether it is active isn't checked here, so the caller decides when this header replaces its
   * usual bar.
   */
  selection: Selection;
  title?: string;
  inner?: boolean;
}) => (
  <ScreenBar
    title={title}
    left={<BarButton title="全选" onPress={selection.all} />}
    right={<BarButton title="取消" onPress={selection.end} />}
    style={inner && styles.inner}
  />
);

/** The bar with actions at the bottom; `dark` below a picture. */
export function ActionBar({ dark, children }: { dark?: boolean; children: ReactNode }) {
  // The inset is added as padding, so the bar's colour reaches the screen's lower edge while the
  // buttons stay above the system's area.
  const below = useSafeAreaInsets().bottom;
  return <View style={[styles.bar, dark && styles.dark, { paddingBottom: below }]}>{children}</View>;
}

interface ActionProps {
  title: string;
  picture: PictureName;
  /** Shows the icon in its own colours. */
  marked?: boolean;
  onPress: () => void;
}

/**
 * `onPress` is called without arguments, so handlers such as `gotoDownload` don't receive the
 * press event. A marked action is announced as its reverse, '收藏' as '取消收藏', while the visible text
 * stays the same.
 */
export const Action = ({ title, picture, marked, onPress }: ActionProps) => (
  <Tap aria-label={marked ? `取消${title}` : title} style={styles.action} onPress={() => onPress()}>
    <Picture name={picture} size={20} style={!marked && styles.light} />
    <Text style={styles.actionText}>{title}</Text>
  </Tap>
);

/**
 * Gives `false`, which React renders as nothing, while no selection is active. Screens can
 * therefore place it unconditionally.
 */
export const SelectionBar = ({ selection, collects = true }: { selection: Selection; collects?: boolean }) =>
  selection.active && (
    <ActionBar>
      <Action title="下载" picture="icons.download" onPress={selection.gotoDownload} />
      {collects && <Action title="收藏" picture="icons.collect_s" onPress={selection.setCollect} />}
    </ActionBar>
  );

/** Round buttons that open the downloads and, if `favourites` is set, the favourite files. */
export function RoundButtons({ favourites }: { favourites?: boolean }) {
  const navigation = useNavigation();
  // Counts paused downloads as well, since pausing leaves an entry in the list. It is undefined
  // while there is no list.
  const queued = useSelector((state: RootState) => state.file.file_loading_list?.length);
  return (
    <View style={styles.corner}>
      {favourites && (
        <Tap aria-label="资料收藏" style={styles.round} onPress={() => navigation.navigate('file_collection')}>
          <Picture name="icons.collect_s" size={24} style={styles.light} />
        </Tap>
      )}
      <Tap aria-label="传输列表" style={styles.round} onPress={() => navigation.navigate('file_download')}>
        <Picture name="icons.download" size={24} style={styles.light} />
        <CountBadge count={queued} style={styles.badge} />
      </Tap>
    </View>
  );
}

/**
 * `inner` takes the height of the path bar, so the rows below keep their place when one replaces
 * the other. Its top padding is zero because the screen's own bar already stands above it.
 * `corner` is positioned absolutely and floats over the content without taking room.
 */
const styles = StyleSheet.create({
  inner: {
    height: PATH_BAR_HEIGHT,
    paddingTop: 0,
    borderBottomWidth: 0,
    justifyContent: 'center',
    backgroundColor: tone.field,
  },
  bar: { flexDirection: 'row', backgroundColor: tone.brand },
  dark: { backgroundColor: QKColors.session_text_timeinfo },
  action: { flex: 1, height: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s },
  actionText: { fontSize: 15, color: QKColors.lightText },
  light: { tintColor: QKColors.lightText },
  corner: { position: 'absolute', right: space.l, bottom: 38, gap: space.m },
  round: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: tone.brand,
  },
  badge: { position: 'absolute', top: -2, right: -2 },
});
