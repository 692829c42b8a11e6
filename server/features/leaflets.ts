/*
 * Manages recruitment leaflets made from templates, and serves their pages and pictures. A preview
 * stores a leaflet as a draft, which can then be saved, published, shared or deleted. The
 * operations see only leaflets of the user's organisation, whereas the pages at the end find a
 * leaflet by its id alone. A share belongs to one user and one leaflet, and opening the page
 * through it raises its view count. Responses are built by the item functions, which add full
 * addresses and names that aren't stored.
 */
import type { Wire } from '@/core/types';
import {
  type Leaflet,
  leaflets,
  type Section,
  shareID,
  shares,
  type Template,
  templateBy,
  templates,
} from '../data/leaflets';
import { type User, users } from '../data/people';
import { addressOf, day, HERE, idsOf, now, type Operations, ok, page, refuse } from '../kit';
import type { Feature } from '../kit/feature';
import { leafletPage, poster } from '../pages/leaflet';
import { drawPicture } from '../pages/pictures';

const TemplateUrl = `${HERE}/leaflet`;
const GONE = '该微单已被删除';

/**
 * Gives each image both as the stored path and as a full address.
 */
const sectionItem = (section: Section) => ({
  ...section,
  contentImageList: idsOf(section.ContentImage).map((path) => ({ RelativePath: path, ImagePath: addressOf(path) })),
});

/**
 * Leaves out `drawing` and `colour`; the picture route at the end reads `drawing` from the
 * template itself.
 */
const templateItem = ({ drawing: _drawing, colour: _colour, ...template }: Template) => ({
  ...template,
  TemplateUrl,
  ContentList: template.ContentList.map(sectionItem),
});

const leafletItem = (leaflet: Leaflet) => ({
  ...leaflet,
  TemplateUrl,
  TemplateID: templateBy(leaflet.TemplateKey)?.TemplateID,
  CoverImagePath: addressOf(leaflet.CoverImagePath),
  ContentList: leaflet.ContentList.map(sectionItem),
  RealName: users.get(leaflet.UserID)?.realname,
});

/**
 * Filters by organisation, not by author, so colleagues can edit and publish each other's
 * leaflets.
 */
const mine = (me: User) => leaflets.rows.filter((leaflet) => leaflet.organization_id === me.organization_id);

/** Wraps an operation on one leaflet, which the request names by its id. */
const about = (answer: (leaflet: Leaflet, body: Wire, me: User) => unknown) => (body: Wire, me: User) => {
  // Searching in `mine` means that a leaflet of another organisation gets the same answer as a
  // deleted one.
  const leaflet = mine(me).find(({ CustomizedID }) => CustomizedID === body.id);
  return leaflet ? answer(leaflet, body, me) : refuse(GONE);
};

/**
 * Used for both saving and publishing. A leaflet whose `DateEnd` equals today can still be
 * published, an earlier one can't. On success the acting user becomes its `UserID`, and nothing is
 * returned.
 */
function keep(leaflet: Leaflet, PublishStatus: number, me: User) {
  if (PublishStatus === 2 && leaflet.DateEnd < day()) return refuse('活动已过截止日期，请修改活动时间后再发布');
  Object.assign(leaflet, { PublishStatus, UserID: me.uid, UpdatedDate: now() });
}

export const operations: Operations = {
  'Recruit/SearchTemplateList': (body) => page(templates.map(templateItem), body),
  'Recruit/SearchCustomizedTemplateList': (body, me) => page(mine(me).map(leafletItem), body),
  'Recruit/SearchMyShareCustomizedTemplateList': (body, me) => {
    // Returning an empty array drops the row. This leaves out other users' shares, and also shares
    // whose leaflet has been deleted since.
    const rows = shares.rows.flatMap((share) => {
      const leaflet = mine(me).find(({ CustomizedID }) => CustomizedID === share.CustomizedID);
      if (share.UserID !== me.uid || !leaflet) return [];
      const PosterPath = `${HERE}/leaflet-poster/${leaflet.CustomizedID}.png`;
      return { ...share, CustomizedInfo: leafletItem(leaflet), PosterPath, ThumbnailPosterPath: PosterPath };
    });
    return page(rows, body);
  },
  'recruit/H5RecruitTemplate': ({ modifyInfoJson, modifyContentListJson, key }, me) => {
    // `TemplateID` is taken out so that it isn't stored with the leaflet; `leafletItem` derives it
    // from the template key.
    const { TemplateID: _template, ...info } = JSON.parse(modifyInfoJson);
    const template = templateBy(key);
    if (!template) return refuse('该模版已下架');
    // A new preview replaces the previous one, unless that was saved or published.
    const isSame = (leaflet: Leaflet) =>
      info.CustomizedID
        ? leaflet.CustomizedID === info.CustomizedID
        : !leaflet.PublishStatus && leaflet.UserID === me.uid && leaflet.TemplateKey === template.TemplateKey;
    // With an id in the request, that leaflet is edited. Without one, the user's unsaved draft for
    // the same template is reused if there is one, so repeated previews don't pile up.
    const stored = mine(me).find(isSame);
    // Stops here so that a leaflet deleted in the meantime isn't created again under its old id.
    if (info.CustomizedID && !stored) return refuse(GONE);
    if (stored?.PublishStatus === 2) return refuse('已发布的微单不能修改');
    // A new leaflet starts from the defaults, an existing one from its stored row, and the
    // submitted fields go over either. The fields after `info` come last so that the form can't
    // override them. The id is read from the saved row because a new leaflet has none before.
    const { CustomizedID } = leaflets.save({
      ...(stored ?? {
        PublishStatus: 0,
        Status: 1,
        TemplateKey: template.TemplateKey,
        organization_id: me.organization_id,
      }),
      ...info,
      ContentList: JSON.parse(modifyContentListJson),
      UserID: me.uid,
      UpdatedDate: now(),
    });
    return ok({ id: CustomizedID, url: `${TemplateUrl}?id=${CustomizedID}&type=1` });
  },
  'Recruit/SaveCustomizedTemplate': about((leaflet, { publishStatus }, me) => keep(leaflet, publishStatus, me)),
  'Recruit/PublishCustomizedTemplate': about((leaflet, _body, me) => keep(leaflet, 2, me)),
  'Recruit/DeleteCustomizedTemplate': about((leaflet) =>
    leaflet.PublishStatus === 2 ? refuse('已发布的微单不能删除') : leaflets.remove(leaflet.CustomizedID),
  ),
  'Recruit/UpdateStatusCustomizedTemplate': about((leaflet, { status }) => {
    leaflet.Status = status;
  }),
  'Recruit/ShareCustomizedTemplate': about(({ CustomizedID, Status }, _body, me) => {
    if (Status === 2) return refuse('此活动已结束');
    // The id is made from the leaflet and the user, so sharing again finds the same row. The zeros
    // apply only to a first share: the stored row overrides them, which keeps the counts while
    // `ShareDate` is renewed.
    const ShareDetailID = shareID(CustomizedID, me.uid);
    shares.save({
      SignupNum: 0,
      BrowseNum: 0,
      ...shares.get(ShareDetailID),
      ShareDetailID,
      CustomizedID,
      UserID: me.uid,
      ShareDate: now(),
    });
  }),
};

const missing = () => new Response(GONE, { status: 404, headers: { 'Content-Type': 'text/plain; charset=utf-8' } });
/**
 * Missing content becomes a 404, so callers can pass the result of a failed lookup straight on.
 */
const png = (content?: Uint8Array<ArrayBuffer>) =>
  content ? new Response(content, { headers: { 'Content-Type': 'image/png' } }) : missing();

export const pages: Feature['pages'] = {
  '/leaflet': ({ req }) => {
    const leaflet = leaflets.get(req.query('id'));
    // A leaflet brings its own template; without one, `key` in the address selects a template to
    // show unfilled.
    const template = templateBy(leaflet?.TemplateKey ?? req.query('key'));
    const share = shares.get(shareID(leaflet?.CustomizedID, req.query('user_id')));
    // Counts a view only if the address names a user who has shared this leaflet. Opening the
    // preview address, which carries no `user_id`, leaves the counts alone.
    if (share) share.BrowseNum += 1;
    return template ? leafletPage(template, leaflet) : missing();
  },
  '/leaflet-poster/:name': ({ req }) => {
    // The leaflet's id is the file name without its ending, matching the `PosterPath` given out
    // with the shares.
    const leaflet = leaflets.get(req.param('name')?.replace('.png', ''));
    const template = templateBy(leaflet?.TemplateKey);
    return png(leaflet && template && poster(template, leaflet));
  },
  '/API-1.0/H5/recruit-template/:folder/:name': ({ req }) => {
    // A folder such as `template-abc` gives the key `abc`.
    const template = templateBy(req.param('folder')?.replace('template-', ''));
    const name = req.param('name')?.replace(/\.\w+$/, '') ?? '';
    // `img2` is drawn with the `school` motif in every template; other names use the template's
    // own drawing.
    return png(template && drawPicture(name === 'img2' ? 'school' : template.drawing, name));
  },
};
