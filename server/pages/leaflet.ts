/*
 * Turns a leaflet and its template into an HTML page for parents or a PNG poster. The template
 * supplies the colour and the drawing for both, and the leaflet the text. The page can also show
 * the template alone, but a poster needs a leaflet. Both pass their text through `escaped`, since
 * it is inserted into markup.
 */
import { Resvg } from '@resvg/resvg-js';
import type { Leaflet, Template } from '../data/leaflets';
import { addressOf, idsOf } from '../kit';
import { drawings } from './drawings';
import { htmlPage } from './layout';
import { picture } from './pictures';

/**
 * Numeric references work in HTML as well as in SVG: "<" becomes "&#60;".
 */
const escaped = (text = '') => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
const image = (path: string) => `<img alt="" src="${escaped(addressOf(path))}">`;

/** The page of a leaflet for parents; without a leaflet, the template's example. */
export function leafletPage(template: Template, leaflet?: Leaflet) {
  const { Title, Introduction, CoverImagePath, ContentList } = leaflet ?? template;
  const heading = (text: string) => `<h1 style="color:${template.colour};font-size:17px">${escaped(text)}</h1>`;
  // `idsOf` also splits image paths joined with ",", and gives no pictures for an empty value.
  const sections = ContentList.map(
    ({ ContentTitle, ContentText, ContentImage }) =>
      `<section class="card">${heading(ContentTitle)}${idsOf(ContentImage).map(image).join('')}
      <p style="white-space:pre-wrap">${escaped(ContentText)}</p></section>`,
  );
  return htmlPage(
    escaped(Title),
    `<header class="card" style="background:${template.colour};color:#fff">
      ${image(CoverImagePath || picture(template.drawing, 'template-top-banner'))}
      <h1>${escaped(Title)}</h1>
      <p>${escaped(leaflet?.OrgNameText ?? '您的机构名称')}</p>
      <p>活动时间：${leaflet ? escaped(`${leaflet.DateStart} 至 ${leaflet.DateEnd}`) : '由您设定'}${leaflet?.Status === 2 ? '（已结束）' : ''}</p>
      <p>${escaped(Introduction)}</p>
    </header>
    ${sections.join('')}
    <section class="card">${heading('联系我们')}
      <p>电话：${escaped(leaflet?.Telephone ?? '您的联系电话')}</p><p>地址：${escaped(leaflet?.Address ?? '您的校区地址')}</p>
    </section>`,
  );
}

export function poster({ drawing, colour }: Template, { Title, OrgNameText, DateStart, DateEnd }: Leaflet) {
  // Derived from the title, so a leaflet keeps its look. For the title "AB", index 3 and count 6,
  // it is (66 + 21) % 6 = 3. The title must not be empty.
  const choose = (index: number, count: number) => (Title.charCodeAt(index % Title.length) + index * 7) % count;
  // Changes only the first match, the size of the drawing's outer element.
  const placed = (svg: string, place: string) => svg.replace(/width="\d+" height="\d+"/, place);
  const line = (text: string, y: number, size: number) =>
    `<text x="300" y="${y}" font-size="${size}" text-anchor="middle" fill="#fff" font-family="Noto Sans CJK SC, PingFang SC, sans-serif">${escaped(text)}</text>`;
  // Long titles shrink to fit the width: 10 characters get size 44, 20 get 27.5.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="600" height="857"><rect width="600" height="857" fill="${colour}"/>
    ${placed(drawings[drawing](choose), 'width="600" height="338"')}
    ${line(Title, 420, Math.min(44, 550 / Title.length))}${line(OrgNameText, 475, 28)}${line(`${DateStart} 至 ${DateEnd}`, 520, 24)}
    ${placed(drawings.qr(choose), 'x="195" y="560" width="210" height="210"')}${line('长按识别，预约试听', 815, 24)}</svg>`;
  return new Uint8Array(new Resvg(svg).render().asPng());
}
