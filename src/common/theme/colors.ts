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
 * Colours by meaning, for everything that the palette above doesn't name. Screens use these two tables and no colours
 * of their own. Each `...Soft` is the background for text in its colour.
 * Text must be readable outdoors: at least 4.5:1 on white, on the grey of a page and on its soft colour.
 */
export const tone = {
  brand: QKColors.AppMainColor,
  brandSoft: '#F8EDEF',
  /** The soft colour on the grey background of a page. */
  brandTint: '#F3DDE1',
  /** A highlight beside the brand colour, for what is marked but not selected. */
  gold: '#DAB77A',
  /** Only for links that leave the app. */
  link: '#0B6FB8',
  info: '#8A6420',
  infoSoft: '#F8F1E2',
  success: '#1F7A36',
  successSoft: '#E9F6EC',
  warning: '#A85100',
  warningSoft: '#FDF1E5',
  danger: '#C62A21',
  dangerSoft: '#FDECEA',
  /** The dots and counts of unread items. */
  unread: QKColors.messgeBjColor,
  placeholder: '#6C6C6C',
  /** Behind the initial of a person without a picture, in lists of people. */
  person: '#DAB77A',
  /** The backdrop of a dialog, a drawer or a menu. */
  mask: 'rgba(0,0,0,0.4)',
  /** The background of white text that floats over a screen, such as a toast. */
  notice: 'rgba(0,0,0,0.75)',
  /** Beside the app, in a browser window wider than a phone. */
  letterbox: '#EFEBE8',
  /** A background a little darker than white, for a field or a pressed row. */
  field: '#F7F7F8',
  pressed: '#EFEFF1',
} as const;

/** The colours of charts. */
export const chartColors = {
  /** For the slices of a pie, in order: neighbours differ in hue and in lightness. */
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
  /** For groups of three bars. */
  bars: ['#DAB77A', '#74001A', '#1A1A2A'],
  /** Sales, headquarters' share, service fee, refunds. */
  sales: ['#329BFC', '#FC5232', '#4FD420', '#DACA37'],
  /** The gradient of a peak, from top to bottom. */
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
  其它: '#8F6C00',
};

/** By the type of a schedule. */
export const scheduleColors: Record<string, string> = { 1: '#73CCFA', 2: '#78D69E', 3: '#F5CF6E', 4: '#FDB14E' };
