/*
 * Prepares a fixed list of articles shared by headquarters, with HTML content. Position in `rows`
 * sets both the id and the date, four days further back for each entry, so the array must stay in
 * order from newest to oldest.
 */
import { day, guid } from '../kit';
import { picture } from '../pages/pictures';

const table = `<table border="1" bordercolor="#e6e6e6" cellpadding="6" style="border-collapse:collapse;width:100%">
<tr><th>物料</th><th>每校数量</th><th>到货</th></tr>
<tr><td>招生海报</td><td>20 张</td><td>第 1 周</td></tr>
<tr><td>学员手册</td><td>200 册</td><td>第 2 周</td></tr>
</table>`;

const topics = [
  '家长沟通话术',
  '试听课流程',
  '续报节点',
  '教室布置',
  '教具保养',
  '公开课拍摄',
  '学员请假与补课',
  '前台接待',
];

/**
 * Two written articles are followed by eight topics for each of two kinds, 18 in total; the last
 * is dated 68 days ago. The first row also receives the attachment, so another row placed above it
 * would take that over.
 */
const rows: [title: string, content: string, writer: string][] = [
  ['盟校开学物料清单（共享）', `<p>以下物料由总部统一发货，收到后请清点签收。</p>${table}`, '孟繁星'],
  ['珠心算等级鉴定考务手册', `<p>考场布置请参照下图。</p><img src="${picture('abacus', 'share')}">`, '陆景行'],
  ...['常见问题', '优秀案例'].flatMap((kind) =>
    topics.map((topic): [string, string, string] => [
      `${topic}：${kind}汇编`,
      `<p>督导部整理了各盟校在${topic}方面的${kind}，供各校在周例会上学习。</p>`,
      '江予白',
    ]),
  ),
];

/** Read-only for clients. Newest first. */
export const sharedInformation = rows.map(([Info_Title, Info_Content, Creater], index) => ({
  Info_Id: guid(`information/${index}`),
  Info_Type: 1,
  Info_Title,
  Info_Content,
  Creater,
  CreatedDate: day(-index * 4, '10:15:00'),
  Info_Annexs: index === 0 ? [{ Key: '海报样张.png', Value: picture('stage', 'poster') }] : null,
}));
