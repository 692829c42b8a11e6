import { Image, type ImageStyle } from 'react-native';
import { loadable } from '@/platform/links';

export interface PlainImageProps {
  uri: string;
  style: Pick<ImageStyle, 'width' | 'height' | 'borderRadius' | 'position'> & { backgroundColor?: string };
  onError?: () => void;
}

/** A picture from the server that fills its frame. Fast enough for long lists. */
export const PlainImage = ({ uri, ...rest }: PlainImageProps) => <Image source={{ uri: loadable(uri) }} {...rest} />;
