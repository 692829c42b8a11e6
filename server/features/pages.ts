/*
 * Serves the web pages, media and pictures that are reached by URL rather than through the data
 * operations. The route table at the end maps each path to a function, and most of these build a
 * complete HTML document from fixed text. The micro app gets its data embedded as scripts, the
 * dashboard checks a user's token before it shows figures, and the charity page picks its cards
 * from the path.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Context } from 'hono';
import { feed } from '../data/feed';
import { news } from '../data/news';
import { users } from '../data/people';
import { HERE } from '../kit';
import type { Feature } from '../kit/feature';
import { sendFile, tune } from '../kit/media';
import { dashboardTokenOf } from '../kit/session';
import { asScript, htmlPage, messageButtons, pageScript } from '../pages/layout';
import { drawPicture, picture } from '../pages/pictures';
import { dashboards, dataCentre } from '../pages/reports';

/**
 * Built anew for each request, so the embedded rows are the current ones. The data scripts stand
 * before microApp.js, so they have run by the time an ordinary script there starts.
 */
const microApp = () =>
  htmlPage(
    '澄屿教育',
    '<main></main>',
    asScript('news', news.rows) +
      asScript('feed', feed.rows) +
      asScript('dataCentre', dataCentre()) +
      pageScript('microApp.js'),
  );

/**
 * Lines are inserted as HTML without escaping, which the festival page needs for its image and the
 * finance page for its link.
 */
const text = (title: string, ...lines: string[]) =>
  htmlPage(title, `<h1>${title}</h1><div class="card">${lines.map((line) => `<p>${line}</p>`).join('')}</div>`);

function dashboard({ req }: Context) {
  const type = req.query('pageType') ?? '';
  // Undefined for a missing or unknown uid, which leads to the expired-login page just as a wrong
  // token does.
  const user = users.get(req.query('uid'));
  // The detail pages need no login.
  if (type !== 'detail' && (!user || req.query('token') !== dashboardTokenOf(user)))
    return text('订单看板', '登录已失效，请返回后重新进入。');
  // Checking own keys keeps an inherited name such as "toString" from being called as a report. An
  // unknown or missing type shows the "no data" text.
  const figures = Object.hasOwn(dashboards, type) ? dashboards[type]?.() : '<p>暂无数据</p>';
  // The button points to the detail page, so that page itself leaves it out.
  const further = messageButtons({ 查看明细: { type: 'view-data', title: '盟校订购明细', path: '?pageType=detail' } });
  return htmlPage('订单看板', `${figures}${type === 'detail' ? '' : further}`);
}

/** The picture, title and text for a page, selected by a word in its URL. */
const charityCards: [word: string, drawing: 'books' | 'stage', title: string, text: string][] = [
  [
    'about',
    'books',
    '澄屿爱心基金会',
    '由总部与各地盟校共同发起，为乡村小学捐建图书角、开设公益课堂，每年公布善款去向。',
  ],
  ['charityproject', 'books', '乡村图书角', '为乡村小学捐建图书角，已完成 37 所。'],
  ['charityproject', 'stage', '小小舞台', '送口才课进山区学校，已有 1260 名孩子登台。'],
  ['certificationquery', 'books', '捐赠证书', '感谢您为“乡村图书角”捐赠 200 元。'],
];

function charity({ req }: Context) {
  // Every card whose word occurs in the path is shown, in table order: "charityproject" gives two
  // cards, "about" one. A path with none of the words leaves just the save button.
  const cards = charityCards
    .filter(([word]) => req.path.includes(word))
    .map(
      ([, drawing, title, text]) =>
        `<div class="card"><img src="${picture(drawing, 'charity')}" alt=""><strong>${title}</strong><p>${text}</p></div>`,
    );
  const save = messageButtons({ 保存图片: { type: 'to-preview', url: picture('books', 'charity') } });
  return htmlPage('澄屿爱心基金会', cards.join('') + save);
}

/**
 * Read once when the module loads, and shared by all requests. The path is relative to this
 * module, and a missing file makes the import itself fail.
 */
const video = new Uint8Array(readFileSync(join(__dirname, '../media/demo.mp4')));
const audio = tune();

/** The pages that the app embeds or shares. */
export const pages: Feature['pages'] = {
  '/media/demo.mp4': (request) => sendFile(request, video, 'video/mp4'),
  '/media/demo.wav': (request) => sendFile(request, audio, 'audio/wav'),
  '/micro-app/*': microApp,
  '/dashboard/*': dashboard,
  '/charity/*': charity,
  '/api-1.0/h5/book': () =>
    htmlPage(
      '艺术节画册',
      `<h1>艺术节画册</h1><div class="card"><img src="${picture('stage', 'book')}" alt=""></div>
      ${messageButtons({ 背景音乐: { type: 'play' }, 返回: { type: 'nav-back' } })}`,
    ),
  '/h5/festival': () =>
    text('澄屿艺术节', `<img src="${picture('stage', 'link')}" alt="" width="100%">`, '本月最后一个周六，欢迎来校。'),
  '/h5/questionnaire': () =>
    htmlPage(
      '调查问卷',
      `<div class="card"><strong>本学期课程满意度</strong>${['非常满意', '满意', '一般', '不满意']
        .map((answer) => `<label class="choice"><input type="radio" name="score">${answer}</label>`)
        .join(
          '',
        )}</div><div class="card"><label><strong>您对本学期课程的建议</strong><textarea rows="5"></textarea></label></div>`,
    ),
  '/h5/finance': () => text('业财通', '待报销 2 笔', `<a href="${HERE}/h5/finance/list">查看明细</a>`),
  '/h5/finance/list': () => text('报销明细', '差旅费 1,280.00 元', '教具采购 356.50 元'),
  '/survey/*': () => text('调查问卷', '感谢您参与总部年度调查。'),
  '/share_helpinfo': () => text('帮助中心', '这是分享出去的帮助内容。'),
  '/share_info': () => text('资讯', '这是分享出去的资讯内容。'),
  '/API-1.0/h5/qr.png': () => new Response(drawPicture('qr', 'payment'), { headers: { 'Content-Type': 'image/png' } }),
};
