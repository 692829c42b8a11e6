import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

const DOUBLE_TAP_MS = 400;

/**
 * Covers its parent briefly. For content that appears under the finger: the second tap of a double tap would press the
 * "保存" or "删除" that is there now. Screens and layers have one when they open, and when they are uncovered.
 */
export function SecondTapGuard() {
  const [covers, setCovers] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setCovers(false), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, []);
  // On Android, empty views are removed unless `collapsable` is false.
  return covers && <View testID="secondTapGuard" collapsable={false} style={styles.cover} />;
}

const styles = StyleSheet.create({ cover: { ...StyleSheet.absoluteFill, userSelect: 'none' } });
