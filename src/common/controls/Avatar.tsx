import { useState } from 'react';
import { Image, type ImageStyle, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { QKColors, tone } from '@/common/theme';

interface Props {
  name?: string | null;
  /** The address of the picture. Without one, or when it can't be loaded, the end of the name stands in. */
  picture?: string | null;
  size?: number;
  /** The ground behind the name. */
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** What calls a person by name among colleagues: the last two characters of a Chinese name, else the first letter. */
const shortName = (name: string) => (/[\u3400-\u9fff]/.test(name) ? name.slice(-2) : name.slice(0, 1).toUpperCase());

export function Avatar({ name, picture, size = 44, color = tone.brand, style }: Props) {
  const [broken, setBroken] = useState<string>();
  const round = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View style={[styles.ground, round, { backgroundColor: color }, style]} role="img" aria-label={name || undefined}>
      <Text style={[styles.name, { fontSize: size * 0.34 }]} numberOfLines={1}>
        {shortName((name ?? '').trim())}
      </Text>
      {!!picture && picture !== broken && (
        <Image
          source={{ uri: picture }}
          style={[styles.picture, round as ImageStyle]}
          onError={() => setBroken(picture)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  name: { color: QKColors.lightText },
  picture: { position: 'absolute', backgroundColor: QKColors.whiteBackground },
});
