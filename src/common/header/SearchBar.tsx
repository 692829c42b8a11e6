import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  ActivityIndicator,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextInput,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture, QKColors, radius, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { LineInput } from '../form/LineInput';

interface SearchInputProps {
  placeholder?: string;
  /** Called when the text is submitted. This and `onChangeText` get it without the blanks around it. */
  onSearch?: (text: string) => void;
  /** Called on each change, for lists that search while the user types. */
  onChangeText?: (text: string) => void;
  /** For a search by name or telephone number: both get the text as lists of people have it. */
  isPerson?: boolean;
  /** Called by the cancel button beside the field, which also clears it. Without it there is no button. */
  onCancel?: () => void;
  /** The cancel button shows only while the field is focused. */
  cancelWhileUsed?: boolean;
  cancelTitle?: string;
  onFocus?: () => void;
  autoFocus?: boolean;
  /** The initial text. */
  defaultText?: string;
  maxLength?: number;
  /** Shows a spinner at the end of the field, while a search is loading. */
  busy?: boolean;
  inputHeight?: number;
  backgroundColor?: string;
  titleCancelColor?: string;
  ref?: Ref<{ clear: () => void }>;
}

/** A search field with a button that clears it and one that leaves the search. */
export function SearchInput(props: SearchInputProps) {
  const { placeholder = QKI18n.get('Search'), cancelTitle = QKI18n.get('Cancel'), defaultText = '' } = props;
  const { onSearch, onChangeText, onCancel, inputHeight = 32 } = props;
  const input = useRef<TextInput>(null);
  const [text, setText] = useState(defaultText);
  const [used, setUsed] = useState(defaultText !== '');
  const change = (typed: string) => {
    setText(typed);
    onChangeText?.(typed);
  };
  useImperativeHandle(props.ref, () => ({ clear: () => setText('') }), []);
  return (
    <View style={styles.row}>
      <View
        style={[
          styles.field,
          { height: inputHeight },
          !!props.backgroundColor && { backgroundColor: props.backgroundColor },
        ]}
      >
        <Picture name="icons.search" size={16} style={styles.glass} />
        <LineInput
          ref={input}
          isPerson={props.isPerson}
          style={styles.input}
          value={text}
          onChangeText={change}
          onSubmitEditing={() => onSearch?.(text)}
          onFocus={() => {
            setUsed(true);
            props.onFocus?.();
          }}
          autoFocus={props.autoFocus}
          placeholder={placeholder}
          placeholderTextColor={tone.placeholder}
          aria-label={placeholder}
          returnKeyType="search"
          submitBehavior="submit"
          maxLength={props.maxLength ?? 100}
        />
        {props.busy && <ActivityIndicator size="small" color={tone.brand} />}
        {text !== '' && (
          <Pressable
            role="button"
            aria-label="清空"
            hitSlop={10}
            onPress={() => {
              change('');
              input.current?.focus();
            }}
          >
            <Picture name="icons.close" size={14} style={styles.glass} />
          </Pressable>
        )}
      </View>
      {onCancel && (used || text !== '' || !props.cancelWhileUsed) && (
        <Pressable
          role="button"
          style={({ pressed }) => [styles.cancel, pressed && styles.pressed]}
          onPress={() => {
            setText('');
            setUsed(false);
            input.current?.blur();
            onCancel();
          }}
        >
          <Text style={[styles.cancelText, !!props.titleCancelColor && { color: props.titleCancelColor }]}>
            {cancelTitle}
          </Text>
        </Pressable>
      )}
    </View>
  );
}

interface SearchBarProps extends Omit<SearchInputProps, 'inputHeight' | 'backgroundColor'> {
  /** True: replaces the screen's header and leaves room for the status bar. False: a row within the screen. */
  isfixedTop?: boolean;
  styleinput?: StyleProp<ViewStyle>;
}

/** The search field at the top of list and picker screens. */
export function SearchBar({ isfixedTop = true, styleinput, ...input }: SearchBarProps) {
  const insets = useSafeAreaInsets();
  const place = isfixedTop ? { height: TOP_HEIGHT + insets.top, paddingTop: insets.top } : { height: 44 };
  return (
    <View style={[styles.bar, place, styleinput]}>
      <SearchInput cancelWhileUsed={!isfixedTop} {...input} />
    </View>
  );
}

const TOP_HEIGHT = Platform.OS === 'ios' ? 44 : 56;

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    borderRadius: radius.round,
    backgroundColor: QKColors.bodybj,
  },
  glass: { tintColor: tone.placeholder },
  // A phone's browser zooms in on a focused field whose text is smaller than 16 points.
  input: { flex: 1, minWidth: 0, height: '100%', fontSize: 16 },
  cancel: { height: 44, paddingLeft: space.m, paddingRight: space.xs, justifyContent: 'center' },
  cancelText: { fontSize: 15, color: tone.brand },
  pressed: { opacity: 0.5 },
  bar: {
    paddingHorizontal: 11,
    justifyContent: 'center',
    borderBottomWidth: 0.7,
    borderBottomColor: QKColors.splitlineColor,
    backgroundColor: QKColors.whiteBackground,
  },
});
