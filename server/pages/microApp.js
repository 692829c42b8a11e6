// The web micro-app: the part after "#" says what to show.
const main = document.querySelector('main');
const clean = (text) => String(text ?? '').replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
const button = (label, message) =>
  `<button class="send" data-send="${clean(JSON.stringify(message))}">${clean(label)}</button>`;
const buttons = (...all) => `<h2>发送给应用的消息</h2><div class="buttons">${all.join('')}</div>`;

/** The profile comes as the decimal values of its characters, joined by commas. */
const decode = (codes) => JSON.parse(String.fromCharCode(...codes.split(',').map(Number)));

const card = (
  item,
  path,
) => `<button class="card" data-send="${clean(JSON.stringify({ type: 'nav-to', path: `${path}/${item.id}`, infoType: item.infoType }))}">
  ${item.covers[0] ? `<img src="${clean(item.covers[0].coverPath)}" alt="">` : ''}
  <strong>${clean(item.title)}</strong>
  <p class="quiet">${clean(item.infoAuthor)} · 浏览 ${item.readCount}</p></button>`;

const list = (title, items, path, more = '') =>
  `${title && `<h1>${title}</h1>`}${items.map((item) => card(item, path)).join('')}${more}`;

const share = (item) => ({
  type: 'to-share',
  path: `${location.origin}/share_info?id=${item.id}`,
  infoData: item,
});

function detail(id) {
  const item = news.find((each) => each.id === id) ?? news[0];
  const body =
    item.infoType === 1
      ? item.content
      : `<video src="${clean(item.content)}" poster="${clean(item.covers[0]?.coverPath)}" controls playsinline></video><p>${clean(item.describe)}</p>`;
  return `<h1>${clean(item.title)}</h1><div class="card">${body}</div>${buttons(
    button('分享', share(item)),
    button('返回', { type: 'nav-back' }),
    button('编辑', { type: 'form-update', formType: '资讯', informationType: 1 }),
    button('编辑消息', { type: 'form-update', formType: '消息', informationType: 3 }),
    button('下一篇', { type: 'nav-to', path: `/Information/Manage/app/detail/${news[1].id}`, infoType: 1 }),
    button('全屏', { type: 'video-fullscreen' }),
    button('退出全屏', { type: 'quite-fullscreen' }),
    button('背景音乐', { type: 'play' }),
  )}`;
}

const form = (kind) => `<h1>${kind === 'message-form' ? '消息' : '资讯'}</h1>
  <label>标题<input name="title" maxlength="40"></label><label>内容<textarea rows="6"></textarea></label>
  ${buttons(button('保存', { type: 'update-success' }), button('关闭', { type: 'close-form' }))}`;

const chart = (name) =>
  `<h1>${clean(names[name] ?? name)}</h1><div class="card">${[
    ['文三路校区', 86],
    ['蒋村校区', 64],
    ['城西银泰校区', 41],
  ]
    .map(
      ([label, value]) => `${label} <span class="quiet">${value}</span><div class="bar" style="width:${value}%"></div>`,
    )
    .join('')}</div>`;

const names = {
  SimpleData: '教务统计',
  Tendency: '招生趋势统计',
  StudentStatistics: '学员统计',
  DebtAnalysis: '欠费分析',
  TeachClassAnalysis: '老师带班分析',
  CourseHourData: '课时统计',
  PersonalReg: '个人注册',
  EnterpriseReg: '企业注册',
  SealManage: '印章管理',
  ContractSigning: '合同签署',
};

function contract(name, id) {
  if (name === 'ContractManage') {
    return `<h1>合同管理</h1>${['2026年度加盟合同', '教材采购框架协议']
      .map(
        (title, index) =>
          `<button class="card" data-send="${clean(JSON.stringify({ type: 'to-detail', ContractId: String(index + 1) }))}"><strong>${title}</strong><p class="quiet">待签署</p></button>`,
      )
      .join('')}`;
  }
  if (name === 'ContractDetail') return `<h1>合同 ${clean(id)}</h1><div class="card">双方按约定履行各自的义务。</div>`;
  return `<h1>${names[name] ?? clean(name)}</h1><label>姓名<input></label><label>证件号码<input></label>`;
}

function draw() {
  let path = decodeURI(location.hash.slice(1));
  let greeting = '';
  if (path.startsWith('/login?')) {
    const [, codes, wanted] = /profile=([\d,]*)&path=(.*)$/.exec(path) ?? [];
    greeting = codes ? `<p class="quiet greeting">${clean(decode(codes).realname)}，你好</p>` : '';
    path = wanted ?? '';
  }
  const [section, name, ...rest] = path.replace(/^\//, '').split('/');
  const articles = news.filter((item) => item.infoType === 1);
  const videos = news.filter((item) => item.infoType !== 1);
  const page = () => {
    if (section === 'DataCenter') return chart(name);
    if (section === 'FddManage') return contract(name, rest[0]);
    if (rest[1] === 'detail') return detail(rest[2]);
    if (/form$/.test(rest[1])) return form(rest[1]);
    // The app's own bar says "视频" above this list.
    if (name === 'Topic') return list('', videos, '/Information/Topic/app/detail');
    const extra = buttons(
      button('扫一扫', { type: 'to-scan' }),
      button('新增资讯', { type: 'new-form', informationType: 1, formType: '资讯' }),
      button('新增消息', { type: 'new-form', informationType: 3, formType: '消息' }),
    );
    return list('资讯', articles, '/Information/Manage/app/detail', extra);
  };
  main.innerHTML = greeting + page();

  const video = main.querySelector('video');
  if (!video) return;
  const item = videos.find((each) => each.content === video.getAttribute('src'));
  const tell = (type, isInit) => {
    const { currentTime, duration } = video;
    const infoData = { videoUrl: video.src, title: item?.title, anchor: item?.infoAuthor, poster: video.poster };
    send({ type, infoData: { ...infoData, currentTime, duration, isInit } });
  };
  let started = false;
  video.onplay = () => {
    tell('video-play', started);
    started = true;
  };
  video.onpause = () => tell('video-pause');
  video.onended = () => tell('video-ended');
  video.onerror = () => tell('video-error');
  // The lock screen's buttons reach the page's player through this object.
  window.MusicPlayer = { play: () => video.play(), pause: () => video.pause() };
}

window.addEventListener('hashchange', draw);
draw();
