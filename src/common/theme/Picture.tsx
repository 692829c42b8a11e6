import { Image, type ImageProps, type ImageStyle, StyleSheet } from 'react-native';
import { whenIdle } from '@/platform/idle';
import { type PictureName, pictureOf } from './AssetRegistry';

/** The files hold three pixels for each point at which they are drawn. */
const density = 3;

type Props = Omit<ImageProps, 'source'> & {
  name: PictureName;
  /** Width and height, if they differ from the picture's own size. */
  size?: number;
  /** The label for screen readers, if no text beside the picture says the same. Pictures without one are skipped. */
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

/** The library keeps every picture that it has fetched ahead, so each is only requested once. */
const fetched = new Set<PictureName>();

/** For the browser, which fetches a picture when it is first drawn: loads the pictures of later screens in advance. */
export function fetchAhead(names: PictureName[]) {
  const waiting = names.filter((name) => !fetched.has(name) && fetched.add(name));
  // One at a time, so that they don't delay the requests of the user.
  const next = () => {
    const name = waiting.shift();
    if (!name) return;
    const source = pictureOf(name) as { uri?: string } | number;
    if (typeof source === 'object' && source.uri) Image.prefetch(source.uri).catch(() => fetched.delete(name));
    whenIdle(next);
  };
  whenIdle(next);
}
