/*
 * A window over the chat for recording a voice, listening to it and sending it. The recorder
 * passed in holds the recording, its duration and its file; the window itself only keeps whether
 * the file is playing and how far. Until there is a file, one round button starts and stops the
 * recording. With a file, buttons for playing and sending appear beside it, and the round one
 * records anew.
 */
import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, Text, View } from 'react-native';
import { Tap } from '@/common/controls';
import { Overlay, toastShort } from '@/common/dialog';
import { Picture, type PictureName, QKColors, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { RecordedFile } from '@/platform/recorder';
import { playSound } from '@/platform/sound';
import { look } from '../parts/look';
import { clock } from './messages';
import type { useRecording } from './useRecording';

interface Props {
  recorder: ReturnType<typeof useRecording>;
  /** Called by the back button, which only hides the window: the recording continues. */
  onHide: () => void;
  onSend: (file: RecordedFile, currentTime: number) => void;
}

export function RecordingWindow({ recorder, onHide, onSend }: Props) {
  const { recording, currentTime, file } = recorder;
  const [audioPlaying, setAudioPlaying] = useState(false);
  const [position, setPosition] = useState(0);
  // `audioPlaying` alone controls the sound: setting it starts playing here. What `playSound`
  // returns is the cleanup, so it runs when the flag is cleared, when the file changes and when
  // the window is unmounted.
  useEffect(() => {
    if (!audioPlaying || !file) return;
    setPosition(0);
    // A normal end and a failure both clear the flag, so the button offers playing again in either
    // case.
    const onEnd = (failed: boolean) => {
      setAudioPlaying(false);
      if (failed) toastShort('录音无法播放，请重新录制');
    };
    return playSound(file.uri, { onPosition: setPosition, onEnd });
  }, [audioPlaying, file]);

  // Unlike the back button, this also calls `recordControlInit`, so the recording doesn't go on
  // behind a closed window.
  const close = () => {
    onHide();
    recorder.recordControlInit();
  };
  // With a file this toggles playing, without one it ends the recording. That is why both the
  // round button and the play button can use it.
  const recordControl = () => (file ? setAudioPlaying(!audioPlaying) : recorder._stop());
  const recordAgain = () => {
    setAudioPlaying(false);
    recorder._record();
  };
  // `file` and `currentTime` belong to this render, so they keep their values although `close` has
  // already called the recorder.
  const send = () => {
    close();
    if (file) onSend(file, currentTime);
  };

  const [currentTimeInfo, currentPlayTimeInfo] = [clock(currentTime), clock(position)];
  const caption = recording ? 'Recording' : audioPlaying ? 'Playing' : 'Current_recording_duration';
  return (
    <Overlay from="center" label={QKI18n.get('Voice')} tapOutside={false} onClose={onHide}>
      <View style={styles.card}>
        <Sign picture={audioPlaying ? 'chat.playing' : 'chat.recording'} beats={recording || audioPlaying} />
        <Text style={styles.time}>{(audioPlaying ? `${currentPlayTimeInfo}/` : '') + currentTimeInfo}</Text>
        <Text style={look.beside}>{QKI18n.get(caption)}</Text>
        <View style={styles.buttons}>
          {file && (
            <Side
              picture={audioPlaying ? 'chat.stop' : 'chat.play'}
              text={audioPlaying ? 'Stop' : 'Review'}
              onPress={recordControl}
            />
          )}
          <Tap style={styles.main} onPress={recording ? recordControl : recordAgain}>
            {recording ? (
              <Picture name="chat.stop" alt={QKI18n.get('Stop')} />
            ) : (
              <Text style={styles.mainText}>{QKI18n.get(file ? 'Record' : 'Begin')}</Text>
            )}
          </Tap>
          {file && <Side picture="chat.send" text="Send2" onPress={send} />}
        </View>
        <Tap aria-label="关闭" style={styles.close} onPress={close}>
          <Picture name="icons.close" size={18} />
        </Tap>
      </View>
    </Overlay>
  );
}

/**
 * `text` is a key for `QKI18n`, not the caption itself.
 */
const Side = ({ picture, text, onPress }: { picture: PictureName; text: string; onPress: () => void }) => (
  <Tap style={styles.side} onPress={onPress}>
    <Picture name={picture} size={18} style={styles.sideIcon} />
    <Text style={look.action}>{QKI18n.get(text)}</Text>
  </Tap>
);

function Sign({ picture, beats }: { picture: PictureName; beats: boolean }) {
  // Created once, so that a render in the middle of a beat doesn't replace the value being
  // animated.
  const [scale] = useState(() => new Animated.Value(1));
  useEffect(() => {
    // A stopped loop can leave the halo at any size up to 1.18, so it is put back to 1.
    if (!beats) return scale.setValue(1);
    // Browsers have no native animation driver.
    const to = (toValue: number) =>
      Animated.timing(scale, { toValue, duration: 600, useNativeDriver: Platform.OS !== 'web' });
    // One beat takes 1.2 seconds: 600 ms to grow by 18 % and 600 ms to shrink again.
    const beat = Animated.loop(Animated.sequence([to(1.18), to(1)]));
    beat.start();
    return () => beat.stop();
  }, [beats, scale]);
  return (
    <View style={styles.sign}>
      <Animated.View style={[styles.halo, { transform: [{ scale }] }]} />
      <Picture name={picture} />
    </View>
  );
}

/**
 * The padding of `close` turns its 18 pixel icon into a target of 13 + 18 + 13 = 44 pixels, as
 * high as `side` is at least.
 */
const styles = StyleSheet.create({
  card: {
    width: 280,
    alignSelf: 'center',
    alignItems: 'center',
    gap: space.xs,
    padding: space.xl,
    borderRadius: radius.l,
    backgroundColor: QKColors.whiteBackground,
  },
  close: { position: 'absolute', top: 0, right: 0, padding: 13 },
  sign: { width: 96, height: 96, marginVertical: space.m, alignItems: 'center', justifyContent: 'center' },
  halo: { ...StyleSheet.absoluteFill, borderRadius: radius.round, backgroundColor: tone.brandSoft },
  time: { fontSize: 24, fontVariant: ['tabular-nums'], color: QKColors.default_color },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: space.l, marginTop: space.l },
  main: {
    width: 68,
    height: 68,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: tone.brand,
  },
  mainText: { fontSize: 16, color: QKColors.lightText },
  side: { width: 60, minHeight: 44, alignItems: 'center', gap: space.xs },
  sideIcon: { tintColor: tone.brand },
});
