import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Avatar } from '@/common/controls';
import { Picture, QKColors, space, tone } from '@/common/theme';

interface Props {
  name: string;
  /** Shown below the name, such as a phone number. */
  detail?: string | null;
  /** Absent: no profile picture, as for classes; null: a person without one. */
  picture?: string | null;
  chosen: boolean;
  /** Single choice: only the chosen row has a mark. */
  single?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** A row of a list to choose from. All of it can be tapped. */
export const ChoiceRow = ({ name, detail, picture, chosen, single, disabled, onPress }: Props) => (
  <Pressable
    role={single ? 'radio' : 'checkbox'}
    aria-checked={chosen}
    aria-label={name}
    disabled={disabled}
    style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    onPress={onPress}
  >
    {picture !== undefined && <Avatar name={name} picture={picture} size={42} />}
    <View style={styles.words}>
      <Text style={[styles.name, disabled && styles.faint]} numberOfLines={picture === undefined ? 1 : 2}>
        {name}
      </Text>
      {!!detail && <Text style={styles.detail}>{detail}</Text>}
    </View>
    {single ? (
      chosen && <Picture name="icons.right_icon" size={20} />
    ) : (
      <Picture
        name={chosen ? 'teach.ico_choice' : 'teach.ico_choice_none'}
        size={22}
        style={disabled && styles.faintMark}
      />
    )}
  </Pressable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    minHeight: 58,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
    backgroundColor: QKColors.whiteBackground,
  },
  pressed: { backgroundColor: tone.pressed },
  words: { flex: 1, gap: 2 },
  name: { fontSize: 16, lineHeight: 22, color: QKColors.default_color },
  detail: { fontSize: 13, lineHeight: 18, color: tone.placeholder },
  faint: { color: tone.placeholder },
  faintMark: { opacity: 0.3 },
});
