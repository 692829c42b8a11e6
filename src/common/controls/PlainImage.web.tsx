import type { CSSProperties } from 'react';
import type { PlainImageProps } from './PlainImage';

/** The toolkit's picture is three elements, is drawn three times and measures itself; this is the browser's own. */
export const PlainImage = ({ uri, style, onError }: PlainImageProps) => (
  <img
    src={uri}
    alt=""
    draggable={false}
    style={{ objectFit: 'cover', ...(style as CSSProperties) }}
    onError={onError}
  />
);
