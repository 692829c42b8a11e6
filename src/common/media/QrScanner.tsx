import { CameraView } from 'expo-camera';
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { ScannerFrame } from './ScannerFrame';

/** Reads the first QR code in the camera view. */
export function QrScanner({ onDone }: { onDone: (text?: string) => void }) {
  const done = useRef(false);
  return (
    <ScannerFrame onDone={onDone} hint="将二维码放入框内">
      <CameraView
        style={StyleSheet.absoluteFill}
        facing="back"
        barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
        onBarcodeScanned={({ data }) => {
          if (done.current) return; // the camera keeps reporting while the view closes
          done.current = true;
          onDone(data);
        }}
      />
    </ScannerFrame>
  );
}
