/** The palette. Screens read it by name. */
export const QKColors = {
  AppMainColor: '#74001A',
  purpleColor: '#74001A',
  whiteBackground: '#fff',
  session_record_Top: '#fff',
  lightText: '#FFFFFF',
  default_bjcolor: '#f5f5f5',
  bodybj: '#f5f5f5',
  listbox: '#f5f5f5',
  default_color: '#333',
  listheader: '#333',
  listcontent: '#333',
  username: '#333',
  my_username: '#333',
  textColor33: '#333',
  default: '#666',
  textColor66: '#666',
  datetimeText: '#666',
  classroomText: '#666',
  rowcontent: '#666',
  session_text_timetitle: '#666',
  graytext: '#666666',
  textColor99: '#999',
  graytimeText: '#999',
  session_user_name: '#999',
  darkText: '#000000',
  buttonTextBlack: '#000000',
  session_text_button: '#000',
  session_text_timeinfo: '#111111',
  session_text_item: '#838383',
  splitlineColor: '#e6e6e6',
  listborder: '#e6e6e6',
  headerBorder: '#e6e6e6',
  disableButton: '#CCCCCC',
  bj_ico_add: '#ccc',
  unselectedTintColor: '#9A9394',
  inactiveText: '#9B9B9B',
  messgeBjColor: '#d91908',
  teahomemessge: '#d91908',
  progress: '#F3CA26',
  session_record_Bottom: '#ffcc00',
  homeBg: '#5B8293',
  blockBgColorLight: 'rgba(255,255,255,0.9)',
  homeblockBjcolor: 'rgba(255,255,255,1)',
} as const;

/**
 * What a colour means, for everything that the palette above doesn't name. A screen takes its colours from these two
 * tables and writes none of its own; each `...Soft` is the ground on which its colour stands as text.
 */
export const tone = {
  brand: QKColors.AppMainColor,
  brandSoft: '#F8EDEF',
  /** The same where it lies on the grey ground of a page. */
  brandTint: '#F3DDE1',
  /** Beside the brand's colour: what is marked, but not chosen. */
  gold: '#DAB77A',
  /** Only for what leads out of the app. */
  link: '#108ee9',
  info: '#8A6420',
  infoSoft: '#F8F1E2',
  success: '#2B9A46',
  successSoft: '#E9F6EC',
  warning: '#E06C00',
  warningSoft: '#FDF1E5',
  danger: '#E0352B',
  dangerSoft: '#FDECEA',
  placeholder: '#8C8C8C',
  /** Behind the name of a person without a picture, where people stand in a list. */
  person: '#DAB77A',
  /** Behind a dialog, a drawer or a menu. */
  mask: 'rgba(0,0,0,0.4)',
  /** Under white words that float over a screen. */
  notice: 'rgba(0,0,0,0.75)',
  /** Beside the app in a window wider than a phone. */
  letterbox: '#EFEBE8',
  /** A ground a little darker than white, for a field or a pressed row. */
  field: '#F7F7F8',
  pressed: '#EFEFF1',
} as const;

/** The colours of charts. */
export const chartColors = {
  /** For slices, in their order: neighbours differ in hue and in lightness. */
  slices: [
    '#74001A',
    '#DAB77A',
    '#3E6B89',
    '#E07A5F',
    '#5B9279',
    '#1A1A2A',
    '#C98BB9',
    '#F2CC5B',
    '#7FB7D9',
    '#8C6A4F',
    '#A8B0B8',
  ],
  /** For bars that stand in threes. */
  bars: ['#DAB77A', '#74001A', '#1A1A2A'],
  /** Sales, headquarters' share, service fee, refunds. */
  sales: ['#329BFC', '#FC5232', '#4FD420', '#DACA37'],
  /** A peak, from its top to its foot. */
  peak: ['#C2203F', '#C2203F1A'],
  enrolled: '#f5b970',
  none: '#ccc',
};

/** By the name of a memo's category. */
export const memoColors: Record<string, string> = {
  随手记: '#5F9B64',
  会议记录: '#AC615A',
  重要信息: '#6484A3',
  灵感思考: '#4695A4',
  备忘: '#A99075',
  其它: '#C49000',
};

/** By the type of a schedule. */
export const scheduleColors: Record<string, string> = { 1: '#73CCFA', 2: '#78D69E', 3: '#F5CF6E', 4: '#FDB14E' };
