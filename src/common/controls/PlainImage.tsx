import { Image, type ImageStyle } from 'react-native';

export interface PlainImageProps {
  uri: string;
  style: Pick<ImageStyle, 'width' | 'height' | 'borderRadius' | 'position'> & { backgroundColor?: string };
  onError?: () => void;
}

/** A picture from the server that fills its frame, cheap enough for every row of a long list. */
export const PlainImage = ({ uri, ...rest }: PlainImageProps) => <Image source={{ uri }} {...rest} />;
