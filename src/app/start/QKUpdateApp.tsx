/*
 * Shows what is new and starts the update through `callback`. The progress comes separately, from
 * a listener on `updater`, and not from the promise that `callback` may return. `isDownloading`
 * connects the two: on Android a press sets it, and either 100 percent or a failure clears it. The
 * dialog doesn't close itself; it reports the wish to the parent.
 */
import { useEffect, useState } from 'react';
import { Platform, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls/Tap';
import { Overlay, Toast } from '@/common/dialog';
import { Picture, QKColors, QKWHs, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { updater } from '@/platform/updater';

interface Props {
  version_info: { latest_version: string; version_description: string };
  /** Called for a tap beside the dialog or on its close button. The parent decides whether to close it. */
  hideDialog: () => void;
  /** Starts the update. A returned promise rejects if the download fails. */
  callback: () => void | Promise<void>;
}

/** The dialog for a newer version, on Android with the progress of the download. */
export function QKUpdateApp({ version_info, hideDialog, callback }: Props) {
  const [isDownloading, setDownloading] = useState(false);
  const [progress, setProgress] = useState(0);
  useEffect(() => {
    // Shared by the listener and the cleanup, and undefined until the download has reached 100
    // percent.
    let timer: ReturnType<typeof setTimeout> | undefined;
    const end = updater.onProgress((percent) => {
      setProgress(percent);
      // The button shows 100% for another second and can then start the update again.
      if (percent === 100) timer = setTimeout(() => setDownloading(false), 1000);
    });
    // Both are needed: without the first the listener would outlive the dialog, and without the
    // second a late timer would still set state. Clearing an undefined timer does nothing.
    return () => {
      end();
      clearTimeout(timer);
    };
  }, []);

  const update = async () => {
    // A second press during a download gets a message and doesn't call `callback` again.
    if (isDownloading) return Toast.info('应用正在下载更新，请您稍等...');
    // Elsewhere `isDownloading` stays false, so the button keeps its text and every press calls
    // `callback`.
    if (Platform.OS === 'android') {
      // Otherwise a second attempt would begin with the percentage of the last one.
      setProgress(0);
      setDownloading(true);
    }
    try {
      // The await also accepts a callback that returns nothing, and the catch covers one that
      // throws at once. Success doesn't clear `isDownloading`; that is left to the progress.
      await callback();
    } catch (error) {
      console.warn('The update failed', error);
      // Makes the button usable again, so that the user can retry.
      setDownloading(false);
      Toast.info(QKI18n.get('NetRequestFailed'));
    }
  };
  return (
    <Overlay from="center" onClose={hideDialog} label="更新内容">
      <View style={styles.dialog}>
        <View style={styles.head}>
          <Picture name="LOGO.App_Logo" size={64} />
        </View>
        <Text style={styles.heading}>{`----  V${version_info.latest_version} 更新内容  ----`}</Text>
        <ScrollView style={styles.words} showsVerticalScrollIndicator={false}>
          <Text style={styles.text}>{version_info.version_description}</Text>
        </ScrollView>
        <Tap style={styles.button} onPress={update}>
          <Text style={styles.buttonText}>{isDownloading ? `下载中(${progress}%)` : '立即更新'}</Text>
        </Tap>
      </View>
      <Tap aria-label="关闭" style={styles.close} onPress={hideDialog}>
        <Picture name="icons.close" size={20} style={styles.cross} />
      </Tap>
    </Overlay>
  );
}

/**
 * Scales the dialog with the screen: a factor of 1.2 gives a width of 358.8 and a height of at
 * most 481.2.
 */
const rx = QKWHs.scale_rx;

/**
 * Only `words` gives way when the dialog reaches its maximum height: a long description scrolls
 * and the button stays visible, while a short one takes just its own height. The button is never
 * lower than 44: at a factor of 1 that minimum wins over 42, at 1.2 it is 50.4 high.
 */
const styles = StyleSheet.create({
  dialog: {
    width: 299 * rx,
    maxHeight: 401 * rx,
    flexShrink: 1,
    overflow: 'hidden',
    borderRadius: radius.l,
    backgroundColor: QKColors.whiteBackground,
  },
  head: { height: 120 * rx, alignItems: 'center', justifyContent: 'center', backgroundColor: tone.brandSoft },
  heading: { marginVertical: space.l, fontSize: 14, color: QKColors.textColor99, textAlign: 'center' },
  words: { flexGrow: 0, flexShrink: 1, marginHorizontal: 24 * rx },
  text: { fontSize: 14 * rx, lineHeight: 26, color: QKColors.default_color, textAlign: 'justify' },
  button: {
    height: Math.max(44, 42 * rx),
    marginTop: 12 * rx,
    marginHorizontal: 24 * rx,
    marginBottom: 24 * rx,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: QKColors.AppMainColor,
  },
  buttonText: { fontSize: 16, color: QKColors.lightText },
  close: {
    width: 44,
    height: 44,
    marginTop: space.l,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    borderWidth: 1.5,
    borderColor: QKColors.lightText,
  },
  cross: { tintColor: QKColors.lightText },
});
