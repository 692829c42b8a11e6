import { ScrollView, type ScrollViewProps } from 'react-native';

/** The page of a form: the field being typed in stays above the keyboard, and a tap reaches a field while it is up. */
export const FormScroll = (props: ScrollViewProps) => (
  <ScrollView
    automaticallyAdjustKeyboardInsets
    keyboardShouldPersistTaps="handled"
    keyboardDismissMode="interactive"
    {...props}
  />
);
