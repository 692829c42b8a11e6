import { type ReactNode, useState } from 'react';
import {
  type ImageStyle,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { Picture, type PictureName, QKColors, tone } from '@/common/theme';

interface TickBoxProps {
  checked: boolean;
  disabled?: boolean;
  round?: boolean;
  size: number;
  /** The colour of the ticked box, and with `always` of the empty one too. */
  color?: string;
  always?: boolean;
  label?: ReactNode;
  style?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<ImageStyle>;
  labelStyle?: StyleProp<TextStyle>;
  onPress: () => void;
}

/** Boxes are square, to tell them from radio buttons. Lists of lessons, students and downloads have round ones. */
export function tickPicture(checked: boolean, round = false): PictureName {
  if (round) return checked ? 'teach.ico_choice' : 'teach.ico_choice_none';
  return checked ? 'icons.ico_checkedBox' : 'icons.ico_nocheckedBox';
}

/** A checkbox and its label. */
function TickBox({ checked, disabled, round, size, label, onPress, ...look }: TickBoxProps) {
  const color = disabled ? QKColors.disableButton : checked || look.always ? look.color : undefined;
  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      aria-label={typeof label === 'string' ? label : undefined}
      disabled={disabled}
      hitSlop={Math.max(0, (44 - size) / 2)}
      onPress={onPress}
      style={[styles.row, look.style]}
    >
      <Picture
        name={tickPicture(checked, round)}
        size={size}
        style={[!!color && { tintColor: color }, look.iconStyle]}
      />
      {typeof label === 'string' ? <Text style={[styles.label, look.labelStyle]}>{label}</Text> : label}
    </Pressable>
  );
}

interface CheckboxProps {
  /** If given, the checkbox is controlled: it shows this value, and the screen must change it. */
  checked?: boolean;
  defaultChecked?: boolean;
  disabled?: boolean;
  onChange?: (event: { target: { checked: boolean } }) => void;
  round?: boolean;
  size?: number;
  style?: StyleProp<ImageStyle>;
  /** The label to the right of the box. `children` are for a label that is not a text. */
  label?: string;
  children?: ReactNode;
}

export function Checkbox({ checked, defaultChecked = false, onChange, size = 22, ...props }: CheckboxProps) {
  const [own, setOwn] = useState(checked || defaultChecked);
  const shown = checked ?? own;
  return (
    <TickBox
      checked={shown}
      disabled={props.disabled}
      round={props.round}
      size={size}
      iconStyle={props.style}
      label={props.label ?? props.children}
      onPress={() => {
        setOwn(!shown);
        onChange?.({ target: { checked: !shown } });
      }}
    />
  );
}

interface IconCheckboxProps {
  checked?: boolean;
  onChange?: (checked: boolean) => void;
  label?: string;
  textstyle?: StyleProp<TextStyle>;
  size?: number;
  selectColor?: string;
  /** The empty box is coloured, too. */
  isHaveCheckItem?: boolean;
  /** False or 0: ignores taps. */
  enabled?: boolean | number;
  /** A tap only calls `callback`, without toggling. */
  isEdit?: boolean | number;
  callback?: () => void;
}

/** Toggles on its own, and also follows changes of `checked`. */
export function IconCheckbox({ checked = false, onChange, size = 30, isEdit, callback, ...props }: IconCheckboxProps) {
  const [shown, setShown] = useState(checked);
  const [given, setGiven] = useState(checked);
  if (given !== checked) {
    setGiven(checked);
    setShown(checked);
  }
  return (
    <TickBox
      checked={shown}
      size={size}
      color={props.selectColor ?? tone.brand}
      always={props.isHaveCheckItem}
      label={props.label}
      labelStyle={props.textstyle}
      onPress={() => {
        if (props.enabled === false || props.enabled === 0) return;
        if (isEdit) return callback?.();
        setShown(!shown);
        onChange?.(!shown);
      }}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: QKColors.default },
});
