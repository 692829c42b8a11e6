/*
 * Draws a QR code in a framed card, and can put that card over the screen. `showServerQrCode`
 * first requests the picture's URL and passes it to `showQrCode`, which wraps `QrCard` in a dialog
 * with a close button. `QrCard` can also be used on its own, inside a screen.
 */
import { type ReactNode, useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { CloseDisc } from '@/common/controls';
import { ask, toastShort } from '@/common/dialog';
import { QKColors, QKWHs, radius, space, tone } from '@/common/theme';
import type { ApiReply } from '@/core/ajax';
import { call } from '@/core/operation';
import type { Deferred } from '@/core/store/dispatch';
import { loadable } from '@/platform/links';

interface Props {
  title: string;
  /** The URL of the QR code picture. Empty until it is known. */
  picture: string;
  /** Shown below the code. */
  children?: ReactNode;
}

/** A QR code with a title. */
export function QrCard({ title, picture, children }: Props) {
  // Holds the URL that failed instead of a flag, so a new `picture` is tried without any reset. It
  // starts as undefined, which differs from an empty `picture`: the frame then stays blank and
  // shows no error.
  const [broken, setBroken] = useState<string>();
  return (
    <View style={styles.card}>
      <Text style={styles.title} role="heading">
        {title}
      </Text>
      <View style={styles.frame}>
        {picture === broken && <Text style={styles.broken}>二维码加载失败，请重新打开</Text>}
        {!!picture && picture !== broken && (
          <Image
            source={{ uri: loadable(picture) }}
            style={styles.code}
            aria-label={title}
            onError={() => setBroken(picture)}
          />
        )}
      </View>
      {children}
    </View>
  );
}

/** Shows a QR code over the screen until the user closes it. */
export const showQrCode = (title: string, picture: string) =>
  ask<never>(
    (close) => (
      <View style={styles.window}>
        <QrCard title={title} picture={picture} />
        <CloseDisc onPress={() => close()} />
      </View>
    ),
    { from: 'center', label: title },
  );

/** Requests the URL of a QR code from the server, and shows it. Call it through `useSingleFlight`. */
export async function showServerQrCode(
  title: string,
  operation: Deferred<Promise<ApiReply<{ data?: { imagePath?: string } }>>>,
) {
  const { ok, message, data } = await call(operation, 'err');
  // A reply can succeed and still have no path; that case ends in the toast as well, with the
  // fallback text if there is no message.
  const picture = data?.data?.imagePath;
  // Awaited so that the caller's promise also covers the time the code is on screen.
  if (ok && picture) await showQrCode(title, picture);
  else toastShort(message || '未获取到二维码');
}

/**
 * Scales with the window: 232 at a width of 375, about 256 at 414. It is computed once, when the
 * module loads, so a later change of the width has no effect.
 */
const codeSize = (QKWHs.width_window * 232) / 375;

/**
 * `frame` has a fixed size, so the card keeps its height whether it holds the picture, the error
 * text or nothing yet.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    padding: space.xl,
    borderRadius: radius.l,
    borderTopWidth: 6,
    borderColor: tone.brand,
    backgroundColor: QKColors.whiteBackground,
  },
  title: { fontSize: 20, lineHeight: 28, fontWeight: '600', color: QKColors.default_color, marginBottom: space.l },
  frame: {
    width: codeSize,
    height: codeSize,
    justifyContent: 'center',
    padding: 10,
    borderRadius: radius.m,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  code: { width: '100%', height: '100%' },
  broken: { fontSize: 14, color: tone.placeholder, textAlign: 'center' },
  window: { alignItems: 'center', gap: space.xl },
});
