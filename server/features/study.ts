/*
 * Provides the study library: courses, their columns, and folders and files with articles,
 * pictures, video or sound. The table entries is filled from one outline per course, and its rows
 * refer to each other through ids computed from course and position. The operations walk down from
 * course to column to folder to entry, and add comments, likes and a count of readings. Playing
 * goes by video ids, which are derived from the entry ids.
 */
import type { Wire } from '@/core/types';
import { addComment, commentsOn, likeComment, listComments, refusedText } from '../data/comments';
import { courses } from '../data/courses';
import { userByLogin } from '../data/people';
import { day, guid, HERE, matching, NO_ID, newId, type Operations, ok, page, refuse, table } from '../kit';
import type { Feature } from '../kit/feature';
import { asScript, htmlPage, pageScript } from '../pages/layout';
import { type PictureKind, picture } from '../pages/pictures';

/**
 * LT01 is no row of courses and is appended here. Ts/ActiveCourseList shows it alone when
 * SourceType is 2, and the other courses otherwise.
 */
const lines = () => [
  ...courses.rows.map(({ courseSpecialty, courseName }) => ({ value: courseSpecialty, label: courseName })),
  { value: 'LT01', label: '澜汀智慧' },
];

/**
 * The position in the list is the column number used by outline, and it becomes part of columnId.
 * Reordering the names would therefore move entries to other columns.
 */
const columnNames = (course: string) =>
  course === 'LT01'
    ? ['校区经营', '团队管理', '招生策略']
    : ['教学示范', '教案课件', '家校沟通', '师训回放', '赛事资料'];

const drawings: Record<string, PictureKind> = { C01: 'abacus', C02: 'stage', C03: 'brush', C04: 'palette' };

/** The entries in the order in which they are listed. `within`: the position of its folder in this list, from 1. */
type Row = [
  column: number,
  kind: 'folder' | 'article' | 'pictures' | 'video' | 'audio',
  title: string,
  within?: number,
];

/**
 * The folder 第一单元 is sixth and has within 5, so it lies in the fifth entry; the two entries after
 * it have 6 and lie in it. A row inserted above them shifts these numbers, which must then be
 * changed too.
 */
const outline = (forPrincipals: boolean): Row[] => [
  [0, 'article', forPrincipals ? '续费率从六成到八成：一所校区的十二周' : '第一节课怎么上：让孩子愿意再来'],
  [0, 'video', forPrincipals ? '校长课堂：看懂校区的三张表' : '示范课：导入、练习与小结'],
  [0, 'pictures', '优秀校区教室布置图集'],
  [0, 'audio', forPrincipals ? '访谈：留住好老师' : '课堂口令与节奏示范'],
  [0, 'folder', forPrincipals ? '开业筹备' : '启蒙阶段'],
  [0, 'folder', '第一单元', 5],
  [0, 'video', '第一单元 说课', 6],
  [0, 'article', '第一单元 重点与难点', 6],
  [0, 'article', '阶段目标与测评标准', 5],
  [0, 'folder', forPrincipals ? '扩建分校' : '进阶阶段'],
  [1, 'article', forPrincipals ? '新教师的九十天培养计划' : '标准教案模板与填写示例'],
  [1, 'video', '一次完整的磨课过程'],
  [2, 'article', '体验课后的回访话术'],
];

/**
 * Articles and pictures share 1, which marks entries with a written text and no media. Only 2 and
 * 3 get a video id and a media address.
 */
const infoTypes = { folder: 0, article: 1, pictures: 1, video: 2, audio: 3 };
const videoId = (id: string) => `vod-${id}`;

const entries = table<Wire>('id', () =>
  lines().flatMap(({ value: course }) =>
    outline(course === 'LT01').map(([column, kind, title, within], index) => {
      // Built from the position counted from 1, so that parent_id can be computed from within
      // alone, without looking up the folder. Both calls must use the same pattern.
      const id = guid(`study/${course}/${index + 1}`);
      const place = {
        id,
        course,
        columnId: `${course}-${column}`,
        parent_id: within ? guid(`study/${course}/${within}`) : NO_ID,
      };
      const date = day(-6 - index * 3);
      // Folders end here and have a name instead of a Title, with no covers or media. For this
      // reason the search looks in both fields.
      if (kind === 'folder') return { ...place, f_type: 'folder', name: title, updatedDateStr: date };
      const writer = userByLogin(index % 2 ? 'hq.lu' : 'hq.xu');
      // The first cover is the drawing of the course, or books if it has none; a picture
      // collection gets two more, so three in all.
      const kinds: PictureKind[] = [
        drawings[course] ?? 'books',
        ...(kind === 'pictures' ? (['stage', 'palette'] as const) : []),
      ];
      const covers = kinds.map((drawing) => ({ coverPath: picture(drawing, title) }));
      return {
        ...place,
        f_type: 'file',
        Title: title,
        InfoType: infoTypes[kind],
        CoverType: kind === 'pictures' ? 2 : 1,
        covers,
        content: infoTypes[kind] === 1 ? '' : videoId(id),
        mediaFullUrl: infoTypes[kind] === 1 ? '' : `${HERE}/media/demo.${kind === 'video' ? 'mp4' : 'wav'}`,
        Describe: `《${title}》由教研部整理，建议先完整看一遍，再对照自己的课堂做记录。`,
        infoAuthor: writer.realname,
        infoAuthorIcon: writer.icon,
        PublishDateStr: `${date} 10:00:00`,
        publishDate: `${date} 10:00:00`,
        PublishDateStr2: date,
        readCount: 860 - index * 53,
        isCollect: 0,
      };
    }),
  ),
);

/**
 * Reads the first cover, so it needs an entry of the type file.
 */
const authorisation = (entry: Wire) => ({
  PlayAuth: `auth-${entry.id}`,
  RequestId: newId(),
  VideoMeta: { VideoId: videoId(entry.id), CoverURL: entry.covers[0].coverPath },
});

/**
 * The video tag and videoList carry the same id, which links the place in the text to its
 * authorisation.
 */
const article = (entry: Wire) => ({
  contentFull: `<p>${entry.Describe}</p><h4>一、先看示范</h4><video vid="${videoId(entry.id)}"></video>
    <h4>二、再做准备</h4><p>教具提前十分钟摆好，<strong>每个环节不超过八分钟</strong>。</p>
    ${entry.covers.map(({ coverPath }: Wire) => `<p><img src="${coverPath}" width="600" height="338"></p>`).join('')}
    <p>配套材料见<a href="${HERE}/library?folder=${guid('file/教学资料')}|${guid('file/教学资料')}|folder">资料库：教学资料</a>。</p>`,
  videoList: [{ vid: videoId(entry.id), videoInfo: authorisation(entry) }],
});

/**
 * Each entry is copied, so the comment count doesn't end up in the table. Folders come first, and
 * as the sort is stable, the order of the outline holds within both groups.
 */
const listed = (rows: Wire[]) =>
  rows
    .map((entry) => ({ ...entry, evaluationCount: commentsOn(entry.id).length }))
    .sort((a, b) => Number(b.f_type === 'folder') - Number(a.f_type === 'folder'));

export const operations: Operations = {
  'Ts/ActiveCourseList': ({ SourceType }) =>
    ok({ data_list_course: lines().filter(({ value }) => (value === 'LT01') === (SourceType === 2)) }),
  'Ts/ActiveColumnList': ({ CourseSpecialty }) =>
    page(
      columnNames(CourseSpecialty).map((label, index) => {
        // Must have the same form as columnId in entries, or the count stays 0. Files inside
        // folders are counted, folders are not.
        const value = `${CourseSpecialty}-${index}`;
        return {
          value,
          label,
          InfoCount: entries.rows.filter((entry) => entry.columnId === value && entry.f_type === 'file').length,
        };
      }),
    ),
  'Ts2/FolderAndFileListByParent': (body) => {
    const parent_folder = entries.get(body.parentFolderId);
    // Inside a folder only its direct children are listed. If no folder is found, the top level of
    // the column is shown, where parent_id is NO_ID.
    const within = (entry: Wire) =>
      parent_folder
        ? entry.parent_id === parent_folder.id
        : entry.parent_id === NO_ID && entry.columnId === body.columnId;
    return page(listed(entries.rows.filter(within)), body, { parent_folder });
  },
  'Ts2/SearchInfoAndFolder': (body) => {
    // Without a folder the search covers the whole course at any depth; with one, only its direct
    // children.
    const within = entries.rows.filter(
      (entry) =>
        entry.course === body.CourseSpecialty && (!body.parentFolderId || entry.parent_id === body.parentFolderId),
    );
    return page(listed(matching(within, body.Title, 'Title', 'name')), body);
  },
  'Ts/GetInformationById': ({ informationID }) => {
    const entry = entries.get(informationID);
    // The written text is built on request and only for InfoType 1; for the others the spread of
    // false adds nothing.
    return entry ? ok({ data: { ...entry, ...(entry.InfoType === 1 && article(entry)) } }) : refuse('此资源已下架');
  },
  'Ts/SaveInfoReadRecord': ({ informationID }) => {
    const entry = entries.get(informationID);
    if (entry) entry.readCount += 1;
  },
  'AliyunVod/GetVideoPlayAuthInfo': (body) => {
    // The entry is found by deriving the video id of each row again, so the prefix is never
    // parsed.
    const entry = entries.rows.find(({ id }) => videoId(id) === body.videoId);
    return entry ? ok({ data_info: authorisation(entry) }) : refuse('视频不存在');
  },
  'Ts/GetInfoEvaluationList': listComments,
  'Ts/LikeEvaluation': likeComment,
  'Ts/SaveInfoEvaluation': ({ InformationID, Content }, me) =>
    refusedText(Content) ?? void addComment(me, { InformationID, Content }),
  'DR/OperationLog': ({ message }) => console.warn(`The client could not draw: ${message}`),
};

/**
 * The media address is put ahead of player.js, so it is already there when that script runs.
 */
export const pages: Feature['pages'] = {
  '/player.html': () =>
    htmlPage(
      '播放器',
      '<video controls playsinline style="position:fixed;inset:0;width:100%;height:100%;margin:0;border-radius:0;background:#000"></video>',
      asScript('media', `${HERE}/media`) + pageScript('player.js'),
    ),
};
