/*
 * Chooses between a spinner, nothing, the caller's own empty view and a default picture with text,
 * in that order of checks.
 */
import type { ReactNode } from 'react';
import { type ImageSourcePropType, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { tone } from '@/common/theme';
import { QKLoading } from '../dialog';
import { EmptyPicture } from './EmptyView';

interface Props {
  loading?: boolean;
  data_list?: readonly unknown[] | null;
  emptyTips?: string;
  renderEmpty?: () => ReactNode;
  img_empty?: ImageSourcePropType;
  style?: StyleProp<ViewStyle>;
}

/**
 * Covers a list while it loads, and if it is empty. `PagedListView` has this built in; this is for screens that render
 * their rows themselves.
 */
export function ListStateView({ loading, data_list, emptyTips, renderEmpty, img_empty, style }: Props) {
  // Checked before the rows, so a reload shows the spinner even when the list already has some.
  if (loading) return <QKLoading loading_type={0} />;
  // An undefined `loading` draws nothing, even without rows; only an explicit false lets a null,
  // missing or zero-length list count as empty.
  if (loading === undefined || data_list?.length) return null;
  // The caller's view replaces the default entirely: `emptyTips`, `img_empty` and `style` have no
  // effect here, and it takes part in the layout instead of lying over it.
  if (renderEmpty) return <View style={styles.own}>{renderEmpty()}</View>;
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer, style]}>
      <EmptyPicture source={img_empty}>
        <Text style={styles.tips}>{emptyTips ?? '暂无数据'}</Text>
      </EmptyPicture>
    </View>
  );
}

const styles = StyleSheet.create({
  own: { alignItems: 'center', justifyContent: 'center' },
  layer: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingBottom: 132,
    backgroundColor: 'rgba(255,255,255,0.85)',
  },
  tips: { fontSize: 14, color: tone.placeholder, textAlign: 'center' },
});
