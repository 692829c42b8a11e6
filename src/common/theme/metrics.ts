/*
 * Derives the app's sizes and font sizes from the width of the window. A device gives one scale,
 * `scaledBy` turns that into a rounding function, and the two tables apply it to the numbers of
 * the drawn layouts. Both table functions take the device as an argument and read no shared state,
 * so they can be computed for any window. The app itself uses the two constants at the end.
 */
import { type Device, device } from './device';

/** The layouts are drawn for a window 375 points wide (750 on an iPad). */
const scaleFor = ({ width, isPad }: Device) => width / (isPad ? 750 : 375);

/**
 * Rounds to the nearest whole point, a half upwards. In a window 360 wide the scale is 0.96, so 46
 * becomes 44.16 and then 44.
 */
const scaledBy = (scale: number) => (base: number) => Math.floor(base * scale + 0.5);

export function sizesFor(on: Device) {
  const scale = scaleFor(on);
  const scaled = scaledBy(scale);
  return {
    scale_rx: scale,
    width_window: on.width,
    height_window: on.height,
    // Always undefined: a style that uses these two sets no size.
    width: undefined,
    height: undefined,
    header_height: on.os === 'ios' ? 64 : 56,
    header_ios_height: 64,
    header_android_height: 56,
    block_margin: scaled(13),
    block_padding: scaled(10),
    block_paddingLeft: scaled(20),
    buttonHeight: scaled(46),
    buttonWidth: scaled(270),
    height_block: scaled(100),
    modal_height: scaled(200),
    header_title: scaled(44),
    msg_width: scaled(20),
    progress: scaled(7),
    radius_icon: scaled(140),
    radius_block: scaled(15),
    self_header_radius: scaled(8),
    user_left_ico: scaled(88),
    stu_photo: scaled(45),
    ico_video: scaled(34),
    ico_audio: scaled(77),
    ico_text: scaled(78),
    ico_play: scaled(60),
    ico_delete: scaled(23),
    ico_choice: scaled(23),
    ico_add: scaled(70),
    rightArrow: scaled(44),
    return_back: scaled(44),
    lineheight: scaled(20),
    loading_shadow: scaled(80),
    loading_Radius: scaled(15),
    session_img_item_width: scaled(60),
    session_user_name: scaled(2),
    session_user_photo: 45,
  } as const;
}

/**
 * `isPad` is true on iPads only, so an Android tablet is scaled like a phone: 800 / 375 is about
 * 2.13, and 14 becomes 30. An iPad 768 wide has the scale 1.024 and keeps 14.
 */
export function fontSizesFor(on: Device) {
  const scaled = scaledBy(scaleFor(on));
  return {
    small: scaled(9),
    session_user_name: scaled(10),
    h4: scaled(11),
    content: scaled(12),
    message: scaled(12),
    h3: scaled(12),
    session_action_item: scaled(12),
    normal: scaled(14),
    listcontent: scaled(14),
    rowcontent: scaled(14),
    session_text_timetitle: scaled(14),
    medium: scaled(15),
    lg: scaled(16),
    listheader: scaled(16),
    font16: scaled(16),
    h2: scaled(17),
    header: scaled(18),
    headerlogo: scaled(18),
    jifeng: scaled(18),
    buttonFont: scaled(18),
    my_username: scaled(18),
    session_text_button: scaled(18),
    title: scaled(20),
    listbox: scaled(24),
    session_text_timeinfo: scaled(30),
    largerFont: scaled(90),
  } as const;
}

/**
 * Computed once, on import, from the window at the start: turning the device later doesn't change
 * these numbers.
 */
export const QKWHs = sizesFor(device);
export const QKFontSizes = fontSizesFor(device);
