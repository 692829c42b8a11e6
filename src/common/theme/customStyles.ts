/*
 * Builds the toolkit's style objects once, when the module loads, and puts changed copies of them
 * under app names. A spread replaces a whole key, so a nested style is first flattened together
 * with its default, where the later value wins. Without that, `card` would keep only its
 * `borderWidth`. `checkbox_wave` isn't merged: its three values are all it has.
 */
import badgeStyle from '@ant-design/react-native/lib/badge/style';
import cardStyle from '@ant-design/react-native/lib/card/style';
import checkboxStyle from '@ant-design/react-native/lib/checkbox/style';
import { StyleSheet } from 'react-native';
import { device } from './device';
import { toolkitTheme } from './toolkit';

const checkbox = checkboxStyle(toolkitTheme);
const card = cardStyle(toolkitTheme);
const badge = badgeStyle(toolkitTheme);

const bareLabel = StyleSheet.flatten([checkbox.checkbox_label, { marginLeft: 0, marginRight: 0 }]);

/**
 * `right: 'auto'` cancels a right offset from the default, so `left: 32` alone places the bubble.
 */
const countBubble = (paddingVertical: number) => ({
  ...badge,
  textDom: StyleSheet.flatten([
    badge.textDom,
    { backgroundColor: '#FE3824', left: 32, right: 'auto', paddingVertical, paddingHorizontal: 6 },
  ]),
  text: StyleSheet.flatten([badge.text, { fontSize: 11 }]),
});

/** Variants of the toolkit's own controls: its default style of the control with a few values changed. */
export const customStyles = {
  CheckboxStyle1: { ...checkbox, checkbox_label: bareLabel, checkbox_wave: { width: 26, height: 26, padding: 2 } },
  CheckboxStyle2: { ...checkbox, checkbox_label: bareLabel },
  CustomCardStyle1: {
    ...card,
    card: StyleSheet.flatten([card.card, { borderWidth: 0 }]),
    body: StyleSheet.flatten([card.body, { borderTopWidth: 0, paddingVertical: 0 }]),
    headerWrap: StyleSheet.flatten([card.headerWrap, { marginLeft: 0 }]),
  },
  customBadgeStyle: countBubble(2),
  customLogBadgeStyle: countBubble(device.os === 'ios' ? 1 : 0),
};
