import { Image } from 'expo-image';
import { useState } from 'react';
import { QKWHs } from '@/common/theme';
import { webAddress } from '@/platform/links';

interface Props {
  address: string;
  /** As the article's attributes give them. */
  width?: string;
  height?: string;
}

const widest = QKWHs.width_window - 26;

/** As large as the article says and the screen allows; without both sizes as wide as the screen. */
export function ArticlePicture({ address, width, height }: Props) {
  const given = { width: Number.parseInt(width ?? '', 10), height: Number.parseInt(height ?? '', 10) };
  const [ratio, setRatio] = useState(given.width / given.height || undefined);
  // Pasted pictures are a part of the article itself.
  const source = webAddress(address) ?? (/^data:image\//.test(address) ? address : undefined);
  if (!source) return null;
  return (
    <Image
      source={{ uri: source }}
      onLoad={({ source: loaded }) => setRatio((known) => known ?? loaded.width / loaded.height)}
      // Until the shape is known there is nothing to see.
      style={
        ratio ? { width: Math.min(given.height ? given.width : widest, widest), aspectRatio: ratio } : { height: 1 }
      }
    />
  );
}
