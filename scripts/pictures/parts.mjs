// Pictures of the file lists, the players, the classroom records, the tab bar and the message page.
import {
  bad,
  bold,
  brand,
  duo,
  faint,
  fill,
  glyph,
  good,
  ink,
  line,
  logo,
  picture,
  tile,
  warn,
  white,
} from './draw.mjs';

/**
 * Group and key form the path, here assets/LOGO/App_Logo.png, so the spelling of both matters,
 * including capitals.
 */
export const LOGO = { App_Logo: logo(72) };

/**
 * The sign is 11 wide and starts at 2.5, which leaves 2.5 on the other side of the 16 and so
 * centres it on the disc.
 */
const sex = (name, colour) =>
  picture(
    16,
    16,
    `<circle cx="8" cy="8" r="8" fill="${colour}"/>${glyph(name, { colour: white, size: 11, x: 2.5, y: 2.5, weight: 'bold' })}`,
    24,
  );
export const sexes = { ico1: sex('gender-male', '#3E8EEB'), ico2: sex('gender-female', '#EC6A9C') };

/**
 * Within this module the name hides the browser's global `document`, which these scripts don't
 * use.
 */
const document = (name, colour) => duo(name, colour, 40);
/**
 * The folder is the only one with a solid icon, so it bypasses the helper, which draws in two
 * tones, and makes do with 24 colours instead of 48.
 */
export const file = {
  audio: document('file-audio', '#7A5AF0'),
  ppt: document('file-ppt', '#E0701A'),
  folder: picture(40, 40, glyph('folder', { colour: '#F0B429', size: 40, weight: 'fill' }), 24),
  pdf: document('file-pdf', bad),
  word: document('file-doc', '#2F7DE1'),
  xls: document('file-xls', good),
  other: document('file-text', '#5B6B84'),
  zip: document('file-zip', '#9A6237'),
};

/** The icons of a toast, on its dark background. */
export const state = {
  success: line('check-circle', white, 36),
  fail: line('x-circle', white, 36),
  offline: line('cloud-slash', white, 36),
};

/**
 * Both states have the same size, so a tab doesn't move when it is selected.
 */
const tab = (name) => ({ normal: line(name, '#9A9394', 26), active: fill(name, brand, 26) });
/**
 * Each tab becomes two pictures: `news` gives tab_news_normal and tab_news_active. A new tab needs
 * just one row here.
 */
export const tabs = Object.fromEntries(
  Object.entries({
    news: tab('newspaper'),
    vnq: tab('monitor-play'),
    class: tab('calendar-dots'),
    zixun: tab('chat-circle-dots'),
    workbench: tab('squares-four'),
    me: tab('user'),
  }).flatMap(([name, { normal, active }]) => [
    [`tab_${name}_normal`, normal],
    [`tab_${name}_active`, active],
  ]),
);

export const message = {
  notice: duo('bell', '#E0701A'),
  share: duo('info', '#2F7DE1'),
  mail: duo('envelope-simple', '#C48600'),
  approval: duo('stamp', '#A3314B'),
  schedule: duo('calendar-check', '#0E9384'),
  memo: duo('note', '#7A5AF0'),
  calendar: duo('calendar-dots', '#2F7DE1'),
  talk: duo('phone-call', '#4B5BD6'),
};

/**
 * Black whose opacity runs from `top` to `bottom`. Nothing changes from left to right, so a width
 * of 8 is enough to stretch. The many colours are for the opacity: from 0 to 0.6 it passes through
 * about 150 levels, and a small palette would show bands. The id comes from `top`, 0.6 giving
 * fall6, and must be the same in the definition and in `url()`.
 */
const shadow = (top, bottom) =>
  picture(
    8,
    64,
    `<defs><linearGradient id="fall${top * 10}" x2="0" y2="1"><stop stop-color="#000" stop-opacity="${top}"/><stop offset="1" stop-color="#000" stop-opacity="${bottom}"/></linearGradient></defs>
     <rect width="8" height="64" fill="url(#fall${top * 10})"/>`,
    128,
  );

/**
 * The triangle of the large play button is centred at 31, not 30, because its mass lies to the
 * left and it would look off centre otherwise. Most icons here are white on transparent ground, so
 * they need something dark behind them. The bottom shadow darkens downwards, the top one upwards.
 */
export const player = {
  icon_video_play: picture(
    60,
    60,
    `<circle cx="30" cy="30" r="29" fill="#000" opacity="0.45"/>${glyph('play', { colour: white, size: 28, x: 17, y: 16, weight: 'fill' })}`,
    24,
  ),
  icon_control_play: fill('play', white),
  icon_control_pause: fill('pause', white),
  icon_control_slider: picture(16, 16, `<circle cx="8" cy="8" r="7" fill="${white}"/>`, 16),
  icon_control_full_screen: line('corners-out', white),
  icon_control_shrink_screen: line('corners-in', white),
  icon_back: bold('caret-left', white),
  volume: fill('speaker-high', white),
  muted: fill('speaker-slash', white),
  error: line('warning-circle', white, 40),
  img_bottom_shadow: shadow(0, 0.6),
  img_top_shadow: shadow(0.6, 0),
  icon_video_share: line('share-network', white),
  icon_video_more: bold('dots-three', white),
  loader_icon: bold('circle-notch', white, 36),
  close: picture(
    30,
    30,
    `<circle cx="15" cy="15" r="14" fill="#000" opacity="0.4"/>${glyph('x', { colour: white, size: 16, x: 7, y: 7, weight: 'bold' })}`,
    24,
  ),
};

/**
 * Pairs that stand for two states, such as the yellow and gray stars or the chosen and empty
 * choice, share a size so that they can be swapped in place. The entries made with `tile` are 48
 * wide and bring their own background.
 */
export const teach = {
  chat_address_list: line('users'),
  ico_selected: fill('check-circle', good),
  back_icon: line('arrow-left'),
  back_icon_white: line('arrow-left', white),
  comment_star_yellow: fill('star', '#F5A400', 20),
  comment_star_gray: fill('star', '#DADDE3', 20),
  ico_audio: duo('speaker-high', '#2F7DE1', 40),
  ico_video: fill('video-camera', white, 34),
  ico_text: duo('article', '#0E9384', 40),
  ico_choice: fill('check-circle', brand),
  ico_choice_none: line('circle', faint),
  reward: fill('medal', warn),
  note: line('note-pencil', ink),
  ico_timer: duo('timer'),
  class_study: fill('chalkboard-teacher', brand),
  class_target: duo('target'),
  class_assignment: duo('notebook'),
  class_comment: duo('chat-teardrop-text'),
  class_message: duo('star'),
  words: tile('text-aa', '#2F7DE1'),
  dialog: tile('chats-circle', '#0E9384'),
  sentences: tile('text-align-left', '#7A5AF8'),
  picture_speak: tile('image', warn),
  reading_aloud: tile('microphone', bad),
  dictation: tile('headphones', good),
  all: tile('squares-four', brand),
};
