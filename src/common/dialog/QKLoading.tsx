import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { QKColors, QKFontSizes, QKWHs, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';

interface Props {
  /** 0: covers the whole screen; 2: a row within the page; any other: a dark box in the middle. */
  loading_type?: number;
  loading_Text?: string;
}

/** A spinner, shown while the first data of a screen is loading. */
export function QKLoading({ loading_type, loading_Text }: Props) {
  if (loading_type === 2) {
    return (
      <View style={styles.row} role="status">
        <ActivityIndicator size="small" color={tone.brand} />
        <Text style={styles.rowText}>{loading_Text}</Text>
      </View>
    );
  }
  if (loading_type === 0) {
    return (
      <View style={[styles.layer, styles.light]} role="status">
        <ActivityIndicator size="large" color={tone.brand} />
        <Text style={styles.rowText}>{QKI18n.get('Loading')}</Text>
      </View>
    );
  }
  return (
    <View style={styles.layer} role="status" aria-label={loading_Text || QKI18n.get('Loading')}>
      <View style={styles.box}>
        <ActivityIndicator size="large" color={QKColors.lightText} style={styles.spinner} />
        {!!loading_Text && <Text style={styles.boxText}>{loading_Text}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', marginTop: 20, gap: 5 },
  rowText: { fontSize: QKFontSizes.content, color: QKColors.default },
  layer: { ...StyleSheet.absoluteFill, zIndex: 1, alignItems: 'center', justifyContent: 'center', gap: space.s },
  light: { backgroundColor: 'rgba(255,255,255,0.7)' },
  box: {
    minWidth: QKWHs.loading_shadow,
    minHeight: QKWHs.loading_shadow,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: QKWHs.loading_Radius,
    backgroundColor: 'rgba(0,0,0,0.8)',
  },
  spinner: { margin: 8 * QKWHs.scale_rx },
  // Light, since the grey of other small texts can't be read on the dark box.
  boxText: {
    maxWidth: 240,
    padding: space.s,
    paddingTop: 0,
    fontSize: QKFontSizes.normal,
    color: QKColors.splitlineColor,
  },
});
