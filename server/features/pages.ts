import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { feed } from '../data/feed';
import { news } from '../data/news';
import { HERE } from '../kit';
import type { Feature } from '../kit/feature';
import { sendFile, tune } from '../kit/media';
import { asScript, htmlPage, messageButtons, pageScript } from '../pages/layout';
import { drawPicture, picture } from '../pages/pictures';

const microApp = () =>
  htmlPage(
    '澄屿教育',
    '<main></main><ul id="log"></ul>',
    asScript('news', news.rows) + asScript('feed', feed.rows) + pageScript('microApp.js'),
  );

const text = (title: string, ...lines: string[]) =>
  htmlPage(title, `<h1>${title}</h1>${lines.map((line) => `<p>${line}</p>`).join('')}`);

const dashboard = () =>
  htmlPage(
    '订单看板',
    `<h1>订单看板</h1><div class="card">本月订购<div class="bar" style="width:72%"></div>上月订购<div class="bar" style="width:58%"></div></div>
    ${messageButtons({ 查看明细: { type: 'view-data', title: '盟校订购明细', path: '?pageType=detail' } })}`,
  );

const charity = () =>
  htmlPage(
    '澄屿爱心基金会',
    `<h1>澄屿爱心基金会</h1><div class="card"><img src="${picture('books', 'charity')}" alt=""><p>为乡村小学捐建图书角，已完成 37 所。</p></div>
    ${messageButtons({ 保存图片: { type: 'to-preview', url: picture('books', 'charity') } })}`,
  );

const video = new Uint8Array(readFileSync(join(__dirname, '../media/demo.mp4')));
const audio = tune();

/** The pages that the client embeds or shares. */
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
    htmlPage('调查问卷', '<h1>调查问卷</h1><label>您对本学期课程的建议<textarea rows="5"></textarea></label>'),
  '/h5/finance': () => text('业财通', '待报销 2 笔', `<a href="${HERE}/h5/finance/list">查看明细</a>`),
  '/h5/finance/list': () => text('报销明细', '差旅费 1,280.00 元', '教具采购 356.50 元'),
  '/survey/*': () => text('调查问卷', '感谢您参与总部年度调查。'),
  '/share_helpinfo': () => text('帮助中心', '这是分享出去的帮助内容。'),
  '/share_info': () => text('资讯', '这是分享出去的资讯内容。'),
  '/API-1.0/h5/qr.png': () => new Response(drawPicture('qr', 'payment'), { headers: { 'Content-Type': 'image/png' } }),
};
