// The web micro-app. The part of the URL after "#" selects the page.
const main = document.querySelector('main');
/**
 * Turns five markup characters into decimal references, so "<" becomes "&#60;". Null and undefined
 * give an empty text, while 0 stays "0".
 */
const clean = (text) => String(text ?? '').replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
/**
 * The message travels as JSON inside a double-quoted attribute. Its quotes become "&#34;", which
 * the browser turns back when the attribute is read, so the reader gets the JSON unchanged.
 */
const button = (label, message) =>
  `<button class="send" data-send="${clean(JSON.stringify(message))}">${clean(label)}</button>`;
/**
 * An empty string leaves no trace in the joined markup, so callers pass '' for a button that
 * doesn't apply.
 */
const buttons = (...all) => `<div class="buttons">${all.join('')}</div>`;

/** The profile is sent as the decimal codes of its characters, joined with ",". */
const decode = (codes) => JSON.parse(String.fromCharCode(...codes.split(',').map(Number)));

/**
 * `path` is a template whose first "ID" gives way to the item's id: ".../detail/ID/edit" with id 7
 * becomes ".../detail/7/edit". `covers` may be empty but has to be an array.
 */
const card = (item, path) => `<button class="card" data-send="${clean(
  JSON.stringify({ type: 'nav-to', path: path.replace('ID', item.id), infoType: item.infoType }),
)}">
  ${item.covers[0] ? `<img src="${clean(item.covers[0].coverPath)}" alt="">` : ''}
  <strong>${clean(item.title)}</strong>
  <p class="quiet">${clean(item.infoAuthor)} · 浏览 ${item.readCount}</p></button>`;

/**
 * An empty title leaves out the heading altogether; `more` follows the last card.
 */
const list = (title, items, path, more = '') =>
  `${title && `<h1>${title}</h1>`}${items.map((item) => card(item, path)).join('')}${more}`;

const share = (item) => ({
  type: 'to-share',
  path: `${location.origin}/share_info?id=${item.id}`,
  infoData: item,
});

/**
 * `isTopic` only picks the route of the next item. Whether an article or a video is drawn depends
 * on the item's own `infoType`.
 */
function detail(id, isTopic, mayEdit) {
  // The id comes from the URL as text and is compared strictly, so ids in `feed` have to be
  // strings.
  const item = feed.find((each) => each.id === id);
  if (!item) return `<h1>此资讯已删除了</h1>${buttons(button('返回', { type: 'nav-back' }))}`;
  const body =
    item.infoType === 1
      ? item.content
      : `<video src="${clean(item.content)}" poster="${clean(item.covers[0]?.coverPath)}" controls playsinline></video><p>${clean(item.describe)}</p>`;
  // The next item is of the same kind, article or video, and the last one leads back to the first:
  // with three, (2 + 1) % 3 is 0. An item that isn't in `news` has index -1, which also leads to
  // the first.
  const kin = news.filter((each) => (each.infoType === 1) === (item.infoType === 1));
  const next = kin[(kin.findIndex((each) => each.id === id) + 1) % kin.length];
  const nextPath = `/Information/${isTopic ? 'Topic' : 'Manage'}/app/detail/${next.id}${mayEdit ? '/edit' : ''}`;
  // The app only shows a top bar above articles.
  const back = item.infoType === 1 ? '' : `<p class="greeting">${button('‹ 返回', { type: 'nav-back' })}</p>`;
  return `${back}<h1>${clean(item.title)}</h1><div class="card">${body}</div>${buttons(
    button('分享', share(item)),
    mayEdit ? button('编辑', { type: 'form-update', formType: '资讯', informationType: 1 }) : '',
    button('下一篇', { type: 'nav-to', path: nextPath, infoType: next.infoType }),
  )}`;
}

/** A button for every message that an item's page can send, for testing how the app handles them. */
const everyMessage = () =>
  `<h1>消息测试</h1>${buttons(
    button('分享', share(news[0])),
    button('返回', { type: 'nav-back' }),
    button('编辑', { type: 'form-update', formType: '资讯', informationType: 1 }),
    button('编辑消息', { type: 'form-update', formType: '消息', informationType: 3 }),
    button('下一页', { type: 'nav-to', path: '/messages', infoType: 1 }),
    button('全屏', { type: 'video-fullscreen' }),
    button('退出全屏', { type: 'quite-fullscreen' }),
  )}`;

/**
 * Any kind other than "message-form" gets the heading for news. Both buttons send fixed messages,
 * without the text that was typed.
 */
const form = (kind) => `<h1>${kind === 'message-form' ? '消息' : '资讯'}</h1>
  <label>标题<input name="title" maxlength="40"></label><label>内容<textarea rows="6"></textarea></label>
  ${buttons(button('保存', { type: 'update-success' }), button('关闭', { type: 'close-form' }))}`;

const contracts = [
  { ContractId: '1', title: '2026年度加盟合同', state: '待签署' },
  { ContractId: '2', title: '教材采购框架协议', state: '已签署' },
];

const records = {
  PersonalReg: { title: '个人实名认证', facts: { 认证方式: '手机号认证', 证件类型: '居民身份证', 状态: '已认证' } },
  EnterpriseReg: { title: '企业实名认证', facts: { 认证方式: '法人授权', 证件类型: '营业执照', 状态: '已认证' } },
  SealManage: { title: '电子印章', facts: { 公章: '使用中', 合同专用章: '使用中', 法人章: '未启用' } },
  ContractSigning: {
    title: '2026年度加盟合同',
    facts: { 发起方: '澄屿教育科技有限公司', 期限: '一年', 状态: '待签署' },
  },
};

// The filter button in the app's top bar switches between all contracts and those that still have to be signed.
let onlyOpen = false;
// Depending on the platform, a web view delivers messages to the window or to the document. A
// message must reach just one of them, because a second arrival would switch the filter back.
for (const target of [window, document]) {
  target.addEventListener('message', ({ data }) => {
    // Compares the whole text, not parsed JSON: the same message with a space or another key in it
    // is ignored.
    if (data !== '{"type":"filter"}') return;
    onlyOpen = !onlyOpen;
    draw();
  });
}

function contract(name, id) {
  if (name === 'ContractManage') {
    return contracts
      .filter(({ state }) => !onlyOpen || state === '待签署')
      .map(
        ({ ContractId, title, state }) =>
          `<button class="card" data-send="${clean(JSON.stringify({ type: 'to-detail', ContractId }))}"><strong>${title}</strong><p class="quiet">${state}</p></button>`,
      )
      .join('');
  }
  if (name === 'ContractDetail') {
    // An unknown or absent id shows the first contract.
    const { title, state } = contracts.find(({ ContractId }) => ContractId === id) ?? contracts[0];
    return `<h1>${title}</h1><div class="card">双方按约定履行各自的义务。<p class="quiet">${state}</p></div>`;
  }
  // The remaining names look up a fixed record; an unknown one gives an empty card instead of an
  // error.
  return `<div class="card"><strong>${records[name]?.title ?? ''}</strong>${Object.entries(records[name]?.facts ?? {})
    .map(([label, value]) => `<p class="ends"><span class="quiet">${label}</span>${value}</p>`)
    .join('')}</div>`;
}

/**
 * Redraws the whole page from the URL and `onlyOpen`; it runs at the start, when the hash changes
 * and when the filter is switched.
 */
function draw() {
  // `decodeURI` leaves escaped separators such as "%2C" and "%26" as they are, so the commas
  // between the profile's codes have to be literal for the pattern below.
  let path = decodeURI(location.hash.slice(1));
  let greeting = '';
  let isHeadquarters = false;
  // The login URL wraps the page's own path: "/login?profile=123,125&path=/messages" gives the
  // profile "{}" and goes on with "/messages". Without a match, both parts are undefined and the
  // path becomes empty.
  if (path.startsWith('/login?')) {
    const [, codes, wanted] = /profile=([\d,]*)&path=(.*)$/.exec(path) ?? [];
    const profile = codes ? decode(codes) : undefined;
    greeting = profile ? `<p class="quiet greeting">${clean(profile.realname)}，你好</p>` : '';
    isHeadquarters = profile?.user_type === 3;
    path = wanted ?? '';
  }
  // "/Information/Topic/app/detail/5/edit" gives the section "Information", the name "Topic" and
  // the rest "app", "detail", "5", "edit". That is why the checks below look at `rest[1]` to
  // `rest[3]`.
  const [section, name, ...rest] = path.replace(/^\//, '').split('/');
  const articles = news.filter((item) => item.infoType === 1);
  const videos = news.filter((item) => item.infoType !== 1);
  const page = () => {
    if (section === 'DataCenter') return dataCentre[name] ?? '';
    if (section === 'messages') return everyMessage();
    if (section === 'FddManage') return contract(name, rest[0]);
    // Has to come before the check for "Topic", as the pages of single videos have that name too.
    if (rest[1] === 'detail') return detail(rest[2], name === 'Topic', rest[3] === 'edit');
    if (/form$/.test(rest[1])) return form(rest[1]);
    // The app already shows the title "视频" in its top bar.
    if (name === 'Topic') return list('', videos, '/Information/Topic/app/detail/ID');
    const album = {
      type: 'nav-to',
      path: `${location.origin}/api-1.0/h5/book`,
      infoType: 1,
      pdf: 'true',
      bgm: `${location.origin}/media/demo.wav`,
    };
    const actions = buttons(
      button('艺术节画册', album),
      button('扫一扫', { type: 'to-scan' }),
      // Only headquarters can publish.
      isHeadquarters ? button('新增资讯', { type: 'new-form', informationType: 1, formType: '资讯' }) : '',
      isHeadquarters ? button('新增消息', { type: 'new-form', informationType: 3, formType: '消息' }) : '',
    );
    // Also the page for an empty or unknown path. Only headquarters gets links ending in "/edit",
    // which `detail` passes on to the next item.
    return list('资讯', articles, `/Information/Manage/app/detail/ID${isHeadquarters ? '/edit' : ''}`, actions);
  };
  // This discards the former video element together with its handlers, so they are attached anew
  // below.
  main.innerHTML = greeting + page();

  const video = main.querySelector('video');
  if (!video) return;
  // A property, not a listener: the document outlives each redraw, and listeners would pile up on
  // it.
  document.onfullscreenchange = () =>
    send({ type: document.fullscreenElement ? 'video-fullscreen' : 'quite-fullscreen' });
  const item = feed.find((each) => each.id === rest[2]);
  // Position and duration are read at the moment of the event; the duration is NaN until the
  // video's metadata is loaded.
  const tell = (type, isInit) => {
    const { currentTime, duration } = video;
    const infoData = { videoUrl: video.src, title: item?.title, anchor: item?.infoAuthor, poster: video.poster };
    send({ type, infoData: { ...infoData, currentTime, duration, isInit } });
  };
  let started = false;
  video.onplay = () => {
    // Passes the flag before setting it: `isInit` is false for the first play and true when the
    // video resumes.
    tell('video-play', started);
    started = true;
  };
  video.onpause = () => tell('video-pause');
  video.onended = () => tell('video-ended');
  video.onerror = () => tell('video-error');
  // The app calls this object when the user presses the buttons on the lock screen.
  window.MusicPlayer = { play: () => video.play(), pause: () => video.pause() };
}

window.addEventListener('hashchange', draw);
// The event doesn't fire for the hash the page was loaded with, hence this call. It stands last
// because `draw` reads constants that must be initialised by then.
draw();
