/*
 * Holds one table of styles for the whole app, computed when the module loads from the colours,
 * the device and the scaled sizes. Values that depend on the platform or the window are therefore
 * fixed until the next start. For example, `empty` fills what the bars leave free: on an iPhone
 * 812 points high, 812 - 44 - 64 - 60 = 644. `item_view` leaves 13 points on either side, as it is
 * centred and 26 narrower than the window. The small helpers before the table keep its outlined
 * and tinted tags consistent.
 */
import { StyleSheet } from 'react-native';
import { QKColors, tone } from './colors';
import { device, isIPhoneX, statusBarHeight } from './device';
import { QKWHs } from './metrics';

const isIOS = device.os === 'ios';
const line = QKColors.splitlineColor;
/**
 * For the edges of the header bar and of the `borderTop` styles. Separators and table cells take
 * `line` instead, so changing one colour doesn't change the other.
 */
const divider = '#ddd';
/**
 * Shared by the timeline's dots, the arrows and `border_gray`: a new value recolours them all.
 */
const grey = '#888';
/**
 * The colour of `block_dotBlue`, in spite of that name. This dot and its ring share a centre, 11.3
 * + 3.5 = 14.8 and 8.3 + 6.5 = 14.8 from the top, so their sizes and offsets must be changed
 * together.
 */
const gold = '#DAB77A';
/**
 * The notch is asked for first because such a phone is also iOS and would otherwise get the lower
 * bar. The height includes the padding, so 81 - 29 = 52 points remain for the content with a
 * notch, 62 - 24 = 38 on other iPhones and on iPads, and all 56 on Android and in a browser.
 */
const headerBar = isIPhoneX
  ? { paddingTop: 29, height: 81 }
  : isIOS
    ? { paddingTop: 24, height: 62 }
    : { paddingTop: 0, height: 56 };

const bareText = { padding: 0, includeFontPadding: false } as const;
/**
 * Has no colour of its own: `ink` or the screen has to add one.
 */
const outline = { borderWidth: 0.6, borderRadius: 2, paddingHorizontal: 3, includeFontPadding: false } as const;
/**
 * Gives border and text the same colour but no border width. Styles made of this alone, such as
 * `border_gray`, show an outline only together with one that sets the width, such as
 * `border_type`. Through `tinted`, the colour must be written as six hex digits, because two more
 * are appended as its opacity: `#0B7364` becomes `#0B73641A`, about 10%.
 */
const ink = (color: string) => ({ borderColor: color, color });
/** The colour must be dark enough to be readable on a tint of itself, as in a `StatusTag`. */
const tinted = (color: string) => ({ ...ink(color), backgroundColor: `${color}1A` });

/** Shared styles by name. Screens add what only they need. */
export const publicStyle = StyleSheet.create({
  // Header: the back arrow, and the bar of screens that draw their own
  icon_ios_return: { width: 12, height: 20, marginLeft: 10, tintColor: tone.brand },
  icon_and_return: { width: 24, height: 24, marginLeft: 16, tintColor: tone.brand },
  block_navigator: {
    ...headerBar,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: QKColors.whiteBackground,
    borderBottomWidth: 0.7,
    borderBottomColor: divider,
  },
  headerLeft: { width: 56, height: '100%', justifyContent: 'center' },
  headerRight: { width: 56, height: '100%', justifyContent: 'center' },
  headerTitle: { fontSize: 18, fontWeight: '400' },

  // Forms with a submit bar
  block_submit: { paddingBottom: isIPhoneX ? 30 : 13 },
  setAbsolute: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  containerWrap: { position: 'absolute', left: 0, right: 0, top: 0 },
  tip: { color: '#FE3824' },

  // Lists and dialogs
  empty: { height: device.height - statusBarHeight - QKWHs.header_height - 60 },
  modal_mask: {
    width: QKWHs.width_window,
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: tone.mask,
  },
  item_view: {
    width: QKWHs.width_window - 26,
    alignSelf: 'center',
    borderRadius: 8,
    backgroundColor: QKColors.whiteBackground,
  },
  block_itemlist: { height: 50 },

  // Outlined tags: approval states, and `border_type` with the colour of a work log's type
  border_orange: { ...outline, ...ink(tone.warning) },
  border_red: { ...outline, ...ink(tone.danger) },
  border_green: { ...outline, ...ink(tone.success) },
  border_type: outline,
  border_ribao: tinted(tone.info),
  border_week: tinted('#0B7364'),
  border_month: tinted('#3E6B89'),
  border_ji: tinted('#55609E'),
  border_year: tinted('#7A55B8'),
  border_huiyi: tinted(tone.success),
  border_huodong: tinted(tone.warning),
  border_shixun: tinted('#B04722'),
  border_zoufang: tinted(tone.danger),
  border_gray: ink(grey),

  // Timelines. The newest entry draws the ring and the gold dot, every other one the grey dot.
  block_dot: { width: 7, height: 7, borderRadius: 3.5, marginTop: 11.3, backgroundColor: grey },
  block_dotBlue: { width: 7, height: 7, borderRadius: 3.5, marginTop: 11.3, backgroundColor: gold },
  block_outerDot: {
    position: 'absolute',
    top: 8.3,
    left: -3.1,
    width: 13,
    height: 13,
    borderRadius: 6.5,
    backgroundColor: '#F3E9D7',
  },

  // Lines and gaps
  graySpace: { height: 11, backgroundColor: '#F9F9F9' },
  separator: { height: 0.7, marginVertical: 13, opacity: 0.7, backgroundColor: line },
  splitLine: { height: 0.7, marginVertical: 16, backgroundColor: line },
  splineLine_n: { height: 0.5, backgroundColor: line },
  block_space: { height: 30 },
  headerHeight: { height: 10 },
  border: { borderWidth: 1, borderColor: '#E6E6E6' },
  borderTop: { borderTopWidth: 0.6, borderTopColor: divider },
  borderTopBottom: { borderTopWidth: 0.6, borderBottomWidth: 0.6, borderColor: divider },

  // Tables
  headerCell: {
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: QKColors.bodybj,
    borderLeftWidth: 0.5,
    borderRightWidth: 0.5,
    borderColor: line,
  },
  cell: { alignItems: 'center', justifyContent: 'center', borderWidth: 0.5, borderColor: line },
  whiteRow: { height: 35, backgroundColor: QKColors.whiteBackground },

  // Small pictures
  icon_arrow: { width: 14, height: 14, tintColor: grey },
  icon_arrow_up: { width: 14, height: 14, tintColor: grey, transform: [{ rotate: '180deg' }] },
  icon_arrow_right: { width: 14, height: 14, tintColor: QKColors.whiteBackground },
  extra: { width: 14, height: 14, opacity: 0.6 },
  ico_add: { width: 41, height: 41 },
  imgItem: { width: '100%', height: '100%' },
  imgNew: { position: 'absolute', top: 0, right: 0 },

  // Arrangements
  flexWrap: { flexDirection: 'row', flexWrap: 'wrap' },
  flexrow: { flexDirection: 'row', alignItems: 'center' },
  flexColumn: { flexDirection: 'column', alignItems: 'center' },
  flexColumnDefault: { flexDirection: 'column' },
  flex_row: { flexDirection: 'row' },
  text_nopadding: bareText,
  m_l_10: { marginLeft: 10 },
  hide: { opacity: 0 },

  // Buttons
  btn_small: {
    height: 30,
    borderRadius: 4,
    paddingHorizontal: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: tone.brand,
  },
  button_wrap: { height: 48, marginHorizontal: 13, marginTop: 13 },
});
