import type { CSSProperties } from 'react';
import { loadable } from '@/platform/links';
import type { PlainImageProps } from './PlainImage';

/** Uses an `img`, since an `Image` of react-native-web is three elements, renders three times and measures itself. */
export const PlainImage = ({ uri, style, onError }: PlainImageProps) => (
  <img
    src={loadable(uri)}
    alt=""
    draggable={false}
    style={{ objectFit: 'cover', ...(style as CSSProperties) }}
    onError={onError}
  />
);
