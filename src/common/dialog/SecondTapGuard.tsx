import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

const DOUBLE_TAP_MS = 350;

/**
 * Covers its parent for a moment. For what appears under the finger: the second half of a double tap would press the
 * "保存" or "删除" that now stands there.
 */
export function SecondTapGuard() {
  const [covers, setCovers] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setCovers(false), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, []);
  // Android leaves out a view that draws nothing, unless it is told not to.
  return covers && <View collapsable={false} style={styles.cover} />;
}

const styles = StyleSheet.create({ cover: { ...StyleSheet.absoluteFill, userSelect: 'none' } });
