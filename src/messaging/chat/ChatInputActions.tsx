/*
 * Offers photos and voice messages through one button beside the text input. A press opens a menu,
 * whose answer leads to the recording window or to picking a photo, and both ways end in `upload`,
 * which passes the file to `doUpload`. The recording belongs to `useRecording`, under a key of
 * user and session, so that a voice message that failed can be offered again even after the
 * component was removed.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, Platform, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Tap } from '@/common/controls';
import { ask } from '@/common/dialog';
import { askPermission, compressed, pickPhoto } from '@/common/media';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { getUserId } from '@/core/config';
import { QKI18n } from '@/core/text';
import type { RecordedFile } from '@/platform/recorder';
import type { UploadRequest } from '@/platform/upload';
import { look } from '../parts/look';
import type { ChatSession } from './messages';
import { RecordingWindow } from './RecordingWindow';
import { doUpload } from './sending';
import { useRecording } from './useRecording';

/**
 * The keys are the menu's answers, in the order shown, and also the ends of the picture names; the
 * values are text keys.
 */
const sources = { camera: 'take_photo', microphone: 'Voice', album: 'Album' } as const;
type Source = keyof typeof sources;

interface Props {
  session: ChatSession;
  onSend: () => void;
  /** Called when the recording window opens. */
  onRecord: () => void;
}

/** The button beside the text input, for photos and voice messages. */
export function ChatInputActions({ session, onSend, onRecord }: Props) {
  const recorder = useRecording(`${getUserId()} ${session.SessionID}`);
  // A voice message whose upload failed after the chat was left is offered again.
  const [modalVisible, setModalVisible] = useState(!!recorder.file);
  // A count and not a flag, because the button stays usable during an upload. If one of two
  // uploads ends, 1 remains and the spinner stays.
  const [uploads, setUploads] = useState(0);
  useEffect(() => {
    if (Platform.OS === 'android') askPermission('microphone');
  }, []);

  // `onSend` runs before the upload has finished. The counter is changed through functions,
  // because uploads can overlap and a captured value would be outdated. The result tells the
  // caller whether the file reached the chat.
  const upload = async (file: UploadRequest['file'], seconds?: number) => {
    setUploads((count) => count + 1);
    onSend();
    const isInChat = await doUpload(session, file, seconds);
    setUploads((count) => count - 1);
    return isInChat;
  };
  // After a failure the recording goes back to the recorder and the window opens again. If the
  // chat was left in the meantime, setting the state has no effect, but the recorder still has the
  // file, and the next instance starts with the window open.
  const sendVoice = async (file: RecordedFile, seconds: number) => {
    if (await upload(file, seconds)) return;
    recorder.takeBack(file, seconds);
    setModalVisible(true);
  };
  // Without a source the menu was cancelled, and nothing happens.
  const menuPress = async (source?: Source) => {
    if (source === 'microphone') {
      onRecord();
      setModalVisible(true);
    } else if (source) {
      // If no photo was picked, `photo` is undefined and nothing is uploaded. The result of
      // `upload` matters only for voice messages, which have a recording to take back.
      const [photo] = await pickPhoto({ ...compressed, source });
      if (photo) await upload(photo);
    }
  };
  const openMenu = () => ask<Source>((answer) => <Menu onAnswer={answer} />, { label: '图片和语音' }).then(menuPress);

  return (
    <>
      <Tap aria-label="图片和语音" hitSlop={4} style={styles.button} onPress={openMenu}>
        {uploads > 0 ? <ActivityIndicator color={tone.brand} /> : <Picture name="chat.more" />}
      </Tap>
      {modalVisible && <RecordingWindow recorder={recorder} onHide={() => setModalVisible(false)} onSend={sendVoice} />}
    </>
  );
}

/**
 * The bottom inset keeps the cancel row clear of the system's area at the edge of the screen.
 */
const Menu = ({ onAnswer }: { onAnswer: (source?: Source) => void }) => (
  <View style={[styles.menu, { paddingBottom: useSafeAreaInsets().bottom }]}>
    <View style={styles.sources}>
      {(Object.keys(sources) as Source[]).map((source) => (
        <Tap key={source} style={styles.source} onPress={() => onAnswer(source)}>
          <View style={styles.tile}>
            <Picture name={`chat.${source}`} />
          </View>
          <Text style={look.beside}>{QKI18n.get(sources[source])}</Text>
        </Tap>
      ))}
    </View>
    <Tap row style={styles.cancel} onPress={() => onAnswer()}>
      <Text style={look.title}>{QKI18n.get('cancel')}</Text>
    </Tap>
  </View>
);

const styles = StyleSheet.create({
  button: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  menu: { borderTopLeftRadius: radius.l, borderTopRightRadius: radius.l, backgroundColor: QKColors.whiteBackground },
  sources: { flexDirection: 'row', paddingVertical: space.xl },
  source: { flex: 1, alignItems: 'center', gap: space.s },
  tile: { padding: 14, borderRadius: radius.l, backgroundColor: tone.brandSoft },
  cancel: {
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
});
