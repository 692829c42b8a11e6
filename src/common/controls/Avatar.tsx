import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { QKColors, tone } from '@/common/theme';
import { PlainImage } from './PlainImage';

interface Props {
  name?: string | null;
  /** The URL of the picture. Without one, or if it fails to load, the first character of the name is shown. */
  picture?: string | null;
  size?: number;
  /** The background behind the character. */
  color?: string;
  /** For screen readers, if the name isn't beside the picture. Without it, they skip the picture. */
  label?: string;
  style?: StyleProp<ViewStyle>;
}

/** A profile picture. */
export function Avatar({ name, picture, size = 44, color = tone.brand, label, style }: Props) {
  const [broken, setBroken] = useState<string>();
  const round = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View
      {...(label ? { accessible: true, role: 'img', 'aria-label': label } : { 'aria-hidden': true })}
      style={[styles.ground, round, { backgroundColor: color }, style]}
    >
      <Text aria-hidden style={[styles.name, { fontSize: size * 0.42 }]}>
        {[...(name ?? '').trim()][0]?.toUpperCase()}
      </Text>
      {!!picture && picture !== broken && (
        <PlainImage
          uri={picture}
          style={{ ...picturePlace, width: size, height: size }}
          onError={() => setBroken(picture)}
        />
      )}
    </View>
  );
}

const picturePlace = { position: 'absolute', backgroundColor: QKColors.whiteBackground } as const;

const styles = StyleSheet.create({
  ground: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  name: { color: QKColors.lightText },
});
