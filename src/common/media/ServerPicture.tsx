import { Image, type ImageProps } from 'expo-image';
import { StyleSheet } from 'react-native';
import { loadable } from '@/platform/links';

type Props = Omit<ImageProps, 'source'> & { uri?: string };

/** A picture from a server, which covers its frame. Screen readers skip it: what it shows is said beside it. */
export const ServerPicture = ({ uri, ...rest }: Props) => (
  <Image accessibilityLabel="" style={StyleSheet.absoluteFill} {...rest} source={{ uri: loadable(uri) }} />
);
