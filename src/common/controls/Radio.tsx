/*
 * Radio buttons that hold no state of their own. The group hands its value and `onChange` down
 * through a context, and a button compares itself with that value to show whether it is chosen. A
 * press only calls `onChange`: the choice moves once the screen passes the new `value`. Buttons
 * from `options` and from `children` read the same context, so both can be used in one group.
 */
import { createContext, type ReactNode, useContext } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Picture, QKColors, tone } from '@/common/theme';
import { sameValue } from '@/core/utils/values';
import { labelOf, type PickerOption } from '../form/options';

type Value = string | number;

interface Group {
  value?: Value | null;
  onChange: (value: Value) => void;
}

/**
 * The default applies to a button outside a group, where a press does nothing.
 */
const GroupContext = createContext<Group>({ onChange: () => {} });

interface GroupProps extends Group {
  /** For screen readers. */
  label?: string;
  /**
   * An option needs a value, and no two the same: it serves as the React key and is what
   * `onChange` receives.
   */
  options?: readonly PickerOption[];
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Radio buttons: given as `options`, or as children made with `renderRadioButton`. */
export const RadioGroup = ({ value, onChange, label, options = [], children, style }: GroupProps) => (
  <GroupContext value={{ value, onChange }}>
    <View
      role="radiogroup"
      aria-label={label}
      // A column that can wrap makes the buttons of a phone too low for their texts.
      style={[styles.group, StyleSheet.flatten(style)?.flexDirection === 'column' && styles.column, style]}
    >
      {options.map((option) => (
        <RadioButton key={option.value} value={option.value!} label={labelOf(option)} />
      ))}
      {children}
    </View>
  </GroupContext>
);

interface ButtonProps {
  value: Value;
  label: string;
  /**
   * The two styles come only through `renderRadioButton`; buttons made from `options` keep the
   * standard look.
   */
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
}

function RadioButton({ value, label, style, labelStyle }: ButtonProps) {
  const group = useContext(GroupContext);
  // Pressing the chosen button calls `onChange` again with the same value.
  const chosen = sameValue(group.value, value);
  return (
    <Pressable role="radio" aria-checked={chosen} onPress={() => group.onChange(value)} style={[styles.button, style]}>
      <Picture name={chosen ? 'teach.ico_choice' : 'teach.ico_choice_none'} size={18} />
      <Text style={[styles.label, chosen && styles.chosen, labelStyle]}>{label}</Text>
    </Pressable>
  );
}

/**
 * Sets the value as key, so that the results can stand in an array, for example from `map`. Values
 * must differ there too.
 */
export const renderRadioButton = (
  value: Value,
  label: string,
  style?: StyleProp<ViewStyle>,
  labelStyle?: StyleProp<TextStyle>,
) => <RadioButton key={value} value={value} label={label} style={style} labelStyle={labelStyle} />;

const styles = StyleSheet.create({
  group: { flexDirection: 'row', flexWrap: 'wrap' },
  column: { flexWrap: 'nowrap' },
  button: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, marginRight: 29 },
  label: { flexShrink: 1, fontSize: 16, lineHeight: 22, color: QKColors.default_color },
  chosen: { color: tone.brand },
});
