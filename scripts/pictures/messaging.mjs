// Pictures of the rich-text editor, the chat, mail and the calendar.
import { bold, brand, duo, faint, fill, ink, line, white } from './draw.mjs';

const tool = (name) => line(name, ink, 20);
/**
 * The key `bold` is only a name in this table; the imported function of that name is used further
 * down.
 */
export const editor = {
  keyboard: tool('keyboard'),
  bold: tool('text-b'),
  underline: tool('text-underline'),
  insertUnorderedList: tool('list-bullets'),
  insertOrderedList: tool('list-numbers'),
  indent: tool('text-indent'),
  outdent: tool('text-outdent'),
  justifyLeft: tool('text-align-left'),
  justifyCenter: tool('text-align-center'),
  justifyRight: tool('text-align-right'),
};

/**
 * The three voice icons share size and colour, so one can replace another without a shift. `stop`
 * is white and needs a darker ground to be visible.
 */
export const chat = {
  sessions: duo('chats-teardrop', '#7A5AF0'),
  more: line('plus-circle', ink, 30),
  camera: duo('camera', brand, 32),
  microphone: duo('microphone', brand, 32),
  album: duo('image', brand, 32),
  voice0: line('speaker-none', ink, 20),
  voice1: line('speaker-low', ink, 20),
  voice2: line('speaker-high', ink, 20),
  recording: fill('microphone', brand, 48),
  playing: fill('waveform', brand, 48),
  stop: fill('stop', white, 22),
  play: fill('play', ink, 18),
  send: fill('paper-plane-tilt', brand, 18),
  failed: fill('warning-circle', '#E0352B', 20),
};

/**
 * The caret icons are bold, as thin double lines would be faint at this size.
 */
export const office = {
  attachment: line('paperclip', faint, 16),
  shared: fill('users', brand, 16),
  monthBack: bold('caret-double-left', ink, 20),
  monthOn: bold('caret-double-right', ink, 20),
};
