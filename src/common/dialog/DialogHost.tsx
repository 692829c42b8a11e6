import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { BELOW_APP, QKWHs } from '@/common/theme';
import { LayerView } from './LayerView';
import { isShown, lastClosedLayer, openLayers, watchLayers } from './layers';
import { SecondTapGuard } from './SecondTapGuard';
import { ToastView } from './ToastView';

/** Renders all overlays, dialogs and toasts of the app. The root component has it once, after everything else. */
export function DialogHost() {
  const layers = useSyncExternalStore(watchLayers, openLayers, openLayers);
  const lastClosed = useSyncExternalStore(watchLayers, lastClosedLayer, lastClosedLayer);
  const top = layers.findLast(isShown);
  return (
    <View style={styles.window} pointerEvents="box-none">
      <View style={styles.column} pointerEvents="box-none">
        <View style={styles.app} pointerEvents="box-none">
          {layers.map((layer) => (
            <LayerView key={layer.id} layer={layer} onTop={layer === top} />
          ))}
          {/* The second tap of a double tap would press what was behind the closed layer, such as "保存". */}
          {lastClosed > 0 && <SecondTapGuard key={lastClosed} />}
          <ToastView />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // In a wide browser window, they stay in the column that holds the app.
  window: { ...StyleSheet.absoluteFill, bottom: -BELOW_APP, zIndex: 100_000, alignItems: 'center' },
  column: { flex: 1, width: QKWHs.width_window, maxWidth: '100%', overflow: 'hidden' },
  app: { flex: 1, marginBottom: BELOW_APP },
});
