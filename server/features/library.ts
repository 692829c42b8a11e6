/*
 * Serves a file library with folders, search, favourites and downloads. A literal tree is
 * flattened into table rows that point to their folder through parent_id, and the operations
 * filter those rows. Ids are made from names with guid, so the tree, the first favourites and the
 * download route arrive at the same id independently. Lists of shared files depend on the user's
 * organisation and type, while the department shelf has a list of its own.
 */
import type { Context } from 'hono';
import type { Wire } from '@/core/types';
import { HEADQUARTERS } from '../data/organisations';
import { type User, users } from '../data/people';
import { day, guid, HERE, idsOf, matching, NO_ID, type Operations, ok, page, refuse, table } from '../kit';
import type { Feature } from '../kit/feature';
import { sendFile } from '../kit/media';
import { contentOf, kindOf, sizeOf } from '../pages/documents';
import { picture } from '../pages/pictures';

type Shelf = 'headquarters' | 'school' | 'department';

/** A name with an extension is a file, with its size in megabytes if it is large. Any other name is a folder. */
type Entry = string | [file: string, megabytes: number] | { [folder: string]: Entry[] };

/**
 * A name may occur once in the whole tree, across all shelves, because ids and download addresses
 * are made from the name alone. Two entries of one name would share an id.
 */
const shelves: Record<Shelf, Entry[]> = {
  headquarters: [
    {
      教学资料: [
        { 珠心算: [{ 往期题库: [] }, '启蒙一级练习册.pdf', '指法挂图.png', '进位加法示范.mp4', '听算练习.wav'] },
        ['教师手册（2026版）.pdf', 6],
        '教案模板.doc',
        '课时进度表.csv',
        '教室布置参考.png',
      ],
      招生物料: [
        '寒假班招生海报.png',
        '体验课邀约话术与常见问题解答（总部运营部修订版）.doc',
        ['品牌视觉规范.pdf', 101],
        '海报源文件.zip',
      ],
    },
    '盟校运营手册.pdf',
    '资料库使用说明.txt',
  ],
  school: [{ 校区制度: ['考勤与请假办法.pdf', '值班表.csv'] }, '家长会合影.png'],
  department: [{ 会议纪要: [{ 去年: ['年度总结.doc'] }, '本周例会纪要.doc'] }, '部门预算.csv', '师训录像.mp4'],
};

/**
 * Exactly one megabyte is still shown in kilobytes: 1048576 bytes give 1024.00KB, and 1572864 give
 * 1.50MB.
 */
const sizeText = (bytes: number) =>
  bytes > 2 ** 20 ? `${(bytes / 2 ** 20).toFixed(2)}MB` : `${(bytes / 1024).toFixed(2)}KB`;

/**
 * Flattens one level of the tree and calls itself for each folder. A folder's row comes directly
 * before its contents, which get the folder's id as parent_id; the top level has NO_ID.
 */
function recordsOf(shelf: Shelf, entries: Entry[], parent_id = NO_ID): Wire[] {
  return entries.flatMap((entry, index) => {
    // The date depends on the position within the folder: the first entry gets day(-3), the third
    // day(-11).
    const record = (name: string) => ({
      id: guid(`file/${name}`),
      name,
      shelf,
      parent_id,
      updatedDateStr: day(-3 - index * 4),
    });
    // Arrays are objects too, so the form with a size has to be ruled out before an entry is taken
    // for a folder.
    if (typeof entry !== 'string' && !Array.isArray(entry)) {
      return Object.entries(entry).flatMap(([name, inner]) => [
        { ...record(name), f_type: 'folder' },
        ...recordsOf(shelf, inner, guid(`file/${name}`)),
      ]);
    }
    // A plain name gets 0 megabytes, which download later takes as the sign to send at full speed.
    const [name, megabytes] = typeof entry === 'string' ? [entry, 0] : entry;
    const { meta_type } = kindOf(name);
    const file_url = `${HERE}/library/${encodeURIComponent(name)}`;
    const bytes = sizeOf(name, megabytes);
    return {
      ...record(name),
      f_type: 'file',
      meta_type,
      megabytes,
      file_type: name.slice(name.lastIndexOf('.')),
      file_url,
      play_url: meta_type === 'video' ? file_url : '',
      cover: meta_type === 'picture' ? file_url : meta_type === 'video' ? picture('abacus', name) : '',
      file_size: bytes / 1024,
      file_size_str: sizeText(bytes),
    };
  });
}

const library = table<Wire>('id', () =>
  Object.entries(shelves).flatMap(([shelf, entries]) => recordsOf(shelf as Shelf, entries)),
);

/**
 * The user is part of the key, so the same file can be a favourite of several people
 * independently.
 */
const favourite = (me: User, fileId: string) => `${me.uid}/${fileId}`;
const favourites = table<{ id: string }>('id', () =>
  users.rows.flatMap((user) =>
    ['指法挂图.png', '盟校运营手册.pdf'].map((name) => ({ id: favourite(user, guid(`file/${name}`)) })),
  ),
);

/** Principals select one of two libraries; everybody else gets all files that are shared with them. */
function sharedWith(me: User, searchType: unknown) {
  // searchType is a position in this list: 0 or nothing selects the headquarters, 1 the school. A
  // position past the end matches no entry. The department shelf is in neither list.
  const own: Shelf[] = me.organization_id === HEADQUARTERS ? ['headquarters'] : ['headquarters', 'school'];
  const wanted = me.user_type === 5 ? [own[Number(searchType) || 0]] : own;
  return library.rows.filter((entry) => wanted.includes(entry.shelf));
}

const split = (entries: Wire[]) => ({
  folder_list: entries.filter((entry) => entry.f_type === 'folder'),
  file_list: entries.filter((entry) => entry.f_type === 'file'),
});
/**
 * Relies on the order of the keys in split: folder_list is written first, so folders come before
 * files. Within each group the order stays as it was.
 */
const foldersFirst = (entries: Wire[]) => Object.values(split(entries)).flat();

export const operations: Operations = {
  'deptFile/folderAndFileSharedListByParent': ({ parentFolderId, searchType }, me) => {
    // Only the top level is filtered by shelf; below it the parent's id selects the entries.
    if (!parentFolderId || parentFolderId === NO_ID) {
      return page(foldersFirst(sharedWith(me, searchType).filter((entry) => entry.parent_id === NO_ID)));
    }
    // An empty folder is a normal answer with no rows and its parent_folder; only an unknown id is
    // refused.
    const parent_folder = library.get(parentFolderId);
    if (!parent_folder) return refuse('文件夹不存在');
    return page(
      foldersFirst(library.rows.filter((entry) => entry.parent_id === parentFolderId)),
      {},
      { parent_folder },
    );
  },
  'deptFile/folderAndFileSelfList': () => page([split(library.rows.filter((entry) => entry.shelf === 'department'))]),
  'deptFile/fileSearchByName': ({ text, searchType }, me) =>
    ok(split(matching(sharedWith(me, searchType), text, 'name'))),
  'deptFile/fileCollectList': (_body, me) => page(library.rows.filter(({ id }) => favourites.get(favourite(me, id)))),
  'deptFile/checkFileCollected': ({ fileId }, me) => ok({ is_collected: !!favourites.get(favourite(me, fileId)) }),
  'deptFile/addFileCollectRecord': ({ fileId, isDel }, me) => {
    // All ids are checked before the first change, so one unknown file leaves the favourites as
    // they were.
    const ids = idsOf(fileId);
    if (!ids.every((id) => library.get(id))) return refuse('文件不存在');
    if (isDel) favourites.remove(ids.map((id) => favourite(me, id)));
    else for (const id of ids) favourites.save({ id: favourite(me, id) });
    return ok({ message: isDel ? '已取消收藏' : '收藏成功' });
  },
};

/**
 * One piece goes out every 125 milliseconds, which makes eight pieces or 512 KB per second. The
 * speed depends on both numbers together.
 */
const PIECE = 64 * 1024;

/** Sends half a megabyte per second, as on a slow connection, to leave time to watch and pause the download. */
async function slowly(whole: Response) {
  // The content is read completely first, because its length is needed for the Content-Length
  // header, which lets a browser show progress.
  const content = new Uint8Array(await whole.arrayBuffer());
  let sent = 0;
  // The stream calls pull again only while its queue has room, so a reader that pauses also holds
  // back the sending.
  const body = new ReadableStream({
    async pull(stream) {
      await new Promise((resolve) => setTimeout(resolve, 125));
      // subarray stops at the end of the content, so the last piece may be shorter: 100000 bytes
      // go out as 65536 and 34464. The stream is closed in the same call, right after that piece.
      stream.enqueue(content.subarray(sent, sent + PIECE));
      sent += PIECE;
      if (sent >= content.length) stream.close();
    },
  });
  whole.headers.set('Content-Length', String(content.length));
  return new Response(body, { status: whole.status, headers: whole.headers });
}

function download(request: Context) {
  const file = library.get(guid(`file/${request.req.param('name')}`));
  // Folders are in the table too but have no file_url, so their names give 404 just like unknown
  // ones.
  if (!file?.file_url) return new Response('', { status: 404 });
  const reply = sendFile(request, contentOf(file.name, file.megabytes), kindOf(file.name).type);
  return file.megabytes ? slowly(reply) : reply;
}

export const pages: Feature['pages'] = { '/library/:name': download };
