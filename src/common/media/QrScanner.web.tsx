/*
 * Scans for a QR code in the browser by reading the playing camera video again and again until a
 * text turns up. The album button works beside that loop, whether or not there is a camera, and
 * both ways end in `onDone`. Leaving the screen ends the loop and switches the camera off.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text } from 'react-native';
import { Toast } from '@/common/dialog';
import { QKColors, QKFontSizes, radius } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { pickPhoto } from './photos';
import { readCode } from './readCode';
import { ScannerFrame } from './ScannerFrame';

/**
 * Counted from the end of one read to the start of the next, so reads don't overlap.
 */
const LOOK_AGAIN_MS = 200;

const hints = {
  camera: '将二维码放入框内',
  noCamera: '没有可用的摄像头，请选择二维码图片',
};

/** Reads a QR code from the camera, or from a picture if there is no camera. */
export function QrScanner({ onDone }: { onDone: (text?: string) => void }) {
  const view = useRef<HTMLVideoElement>(null);
  const [hint, setHint] = useState(hints.camera);
  // Calls the latest `onDone` without making it a dependency of the effect. Otherwise a parent
  // that passes a new function on each render would restart the camera.
  const found = useEffectEvent((text: string) => onDone(text));

  useEffect(() => {
    let open = true;
    let stream: MediaStream | undefined;
    const stop = () => {
      for (const track of stream?.getTracks() ?? []) track.stop();
    };
    const watch = async () => {
      stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });
      const video = view.current;
      // The user may have closed the screen while the browser asked for permission. The cleanup
      // had no stream to stop then, so it's stopped here.
      if (!open || !video) return stop();
      video.srcObject = stream;
      await video.play();
      while (open) {
        const text = await readCode(video);
        if (text && open) return found(text);
        await new Promise((resolve) => setTimeout(resolve, LOOK_AGAIN_MS));
      }
    };
    watch().catch((error) => {
      console.warn('No camera', error);
      // Closing the screen can also make `play()` fail, and then no hint is due.
      if (open) setHint(hints.noCamera);
    });
    return () => {
      open = false;
      stop();
    };
  }, []);

  const choose = async () => {
    const [picture] = await pickPhoto({ source: 'album' });
    // Nothing was chosen, so the scanner just stays open.
    if (!picture?.file) return;
    const text = await readCode(await createImageBitmap(picture.file));
    if (text) onDone(text);
    else Toast.info('图片中没有二维码，请重新选择');
  };

  return (
    <ScannerFrame
      onDone={onDone}
      hint={hint}
      foot={
        <Pressable role="button" onPress={choose} style={styles.choose}>
          <Text style={styles.text}>{QKI18n.get('Photoalbum')}</Text>
        </Pressable>
      }
    >
      <video ref={view} muted playsInline style={{ width: '100%', height: '100%', objectFit: 'cover' }} />
    </ScannerFrame>
  );
}

const styles = StyleSheet.create({
  choose: {
    paddingHorizontal: 20,
    paddingVertical: 12,
    borderRadius: radius.round,
    borderWidth: 1,
    borderColor: QKColors.lightText,
  },
  text: { color: QKColors.lightText, fontSize: QKFontSizes.normal },
});
