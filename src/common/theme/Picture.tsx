import { Image, type ImageProps, type ImageStyle, StyleSheet } from 'react-native';
import { whenIdle } from '@/platform/idle';
import { type PictureName, pictureOf } from './AssetRegistry';

/** The files hold three pixels for each point at which they are drawn. */
const density = 3;

type Props = Omit<ImageProps, 'source'> & {
  name: PictureName;
  /** Width and height, when the picture isn't drawn at its own size. */
  size?: number;
  /** What it says, when no text beside it does: a screen reader passes over the others. */
  alt?: string;
};

/** One of the app's own pictures: `<Picture name="icons.search" />`. */
export function Picture({ name, size, alt, style, ...rest }: Props) {
  const source = pictureOf(name);
  const drawn = typeof source === 'number' ? Image.resolveAssetSource(source) : (source as ImageStyle);
  const own = drawn && { width: Number(drawn.width) / density, height: Number(drawn.height) / density };
  const { tintColor, ...asked }: ImageStyle = StyleSheet.flatten(style) ?? {};
  return (
    <Image
      resizeMode="contain"
      tintColor={tintColor}
      accessible={!!alt}
      accessibilityLabel={alt}
      {...rest}
      source={source}
      style={[own, size !== undefined && { width: size, height: size }, asked]}
    />
  );
}

/** A browser fetches each picture when it is first drawn; those that a later screen shows can be there before it. */
export function fetchAhead(names: PictureName[]) {
  const waiting = [...new Set(names)];
  // One at a time: dozens of them at once would hold up what the user does meanwhile.
  const next = () => {
    const name = waiting.shift();
    if (!name) return;
    const source = pictureOf(name) as { uri?: string } | number;
    if (typeof source === 'object' && source.uri) Image.prefetch(source.uri).catch(() => undefined);
    whenIdle(next);
  };
  whenIdle(next);
}
