import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { QKWHs } from '@/common/theme';
import { LayerView } from './LayerView';
import { openLayers, watchLayers } from './layers';
import { ToastView } from './ToastView';

/** Draws every overlay, dialog and toast of the app. The root renders it once, after everything else. */
export function DialogHost() {
  const layers = useSyncExternalStore(watchLayers, openLayers, openLayers);
  const top = layers.findLast((layer) => !layer.leaving);
  return (
    <View style={styles.window} pointerEvents="box-none">
      <View style={styles.column} pointerEvents="box-none">
        {layers.map((layer) => (
          <LayerView key={layer.id} layer={layer} onTop={layer === top} />
        ))}
        <ToastView />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // On a wide browser window everything stays in the column that stands for the phone.
  window: { ...StyleSheet.absoluteFill, zIndex: 100_000, alignItems: 'center' },
  column: { flex: 1, width: QKWHs.width_window, maxWidth: '100%', overflow: 'hidden' },
});
