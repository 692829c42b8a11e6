import { StyleSheet, Text } from 'react-native';
import { Picture, type PictureName, QKColors, radius, space, tone } from '@/common/theme';
import { Tap } from './Tap';

interface Props {
  title: string;
  /** For screen readers: the person or thing that the button concerns. */
  about?: string;
  icon?: PictureName;
  /** Grey, for less frequent actions. */
  quiet?: boolean;
  /** Absent: the button is disabled. */
  onPress?: () => void;
}

/** A small button for an action on one row or card. */
export function PillButton({ title, about, icon, quiet, onPress }: Props) {
  const color = quiet ? QKColors.default : tone.brand;
  return (
    <Tap
      aria-label={about ? `${title} ${about}` : title}
      hitSlop={{ top: 6, bottom: 6 }}
      disabled={!onPress}
      style={[styles.pill, quiet && styles.quiet]}
      onPress={onPress}
    >
      {icon && <Picture name={icon} size={14} style={{ tintColor: color }} />}
      <Text style={[styles.title, { color }]}>{title}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  pill: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderRadius: radius.round,
    borderColor: tone.brand,
  },
  quiet: { borderColor: QKColors.disableButton },
  title: { fontSize: 14 },
});
