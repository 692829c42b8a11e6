import { useState } from 'react';
import { QKWHs } from '@/common/theme';
import { webAddress } from '@/platform/links';
import { ServerPicture } from '../media/ServerPicture';

interface Props {
  address: string;
  /** The attributes of the `img` element. */
  width?: string;
  height?: string;
}

const widest = QKWHs.width_window - 26;

/**
 * A picture in an article: in the given size, but at most as wide as the screen. Without both width and height, as wide
 * as the screen.
 */
export function ArticlePicture({ address, width, height }: Props) {
  const given = { width: Number.parseInt(width ?? '', 10), height: Number.parseInt(height ?? '', 10) };
  const [ratio, setRatio] = useState(given.width / given.height || undefined);
  // Pasted pictures are data URLs.
  const source = webAddress(address) ?? (/^data:image\//.test(address) ? address : undefined);
  if (!source) return null;
  return (
    <ServerPicture
      uri={source}
      onLoad={({ source: loaded }) => setRatio((known) => known ?? loaded.width / loaded.height)}
      // Not visible until the aspect ratio is known.
      style={
        ratio ? { width: Math.min(given.height ? given.width : widest, widest), aspectRatio: ratio } : { height: 1 }
      }
    />
  );
}
