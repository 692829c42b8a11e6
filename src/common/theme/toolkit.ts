import defaultTheme from '@ant-design/react-native/lib/style/themes/default';
import { QKColors, tone } from './colors';

/** What the root hands to the toolkit's Provider, so that its controls wear the app's colours. */
export const toolkitTheme = {
  ...defaultTheme,
  brand_primary: tone.brand,
  brand_primary_tap: '#5C0015',
  primary_button_fill: tone.brand,
  primary_button_fill_tap: '#5C0015',
  ghost_button_color: tone.brand,
  ghost_button_fill_tap: `${tone.brand}99`,
  brand_success: tone.success,
  brand_warning: tone.warning,
  brand_error: tone.danger,
  brand_important: QKColors.messgeBjColor,
  color_link: tone.link,
  fill_body: QKColors.bodybj,
  border_color_base: QKColors.splitlineColor,
};
