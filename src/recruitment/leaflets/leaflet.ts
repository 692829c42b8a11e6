import { useSyncExternalStore } from 'react';
import { originOf } from '@/common/web/page';
import { env, getToken, getUserId } from '@/core/config';
import type { LeafletTemplate } from '@/core/store/tuiguan';
import { dateCalc, serverDate } from '@/core/utils/dates';

export interface ContentPicture {
  /** What the server stores. */
  RelativePath: string;
  /** What is shown. */
  ImagePath: string;
  ThumbnailPath?: string;
}

/** A section of a leaflet. What else the server sends in it goes back unchanged. */
export interface TemplateContent {
  ContentTitle?: string;
  ContentText?: string;
  contentImageList?: ContentPicture[];
}

/** A school's own leaflet, made from a template. */
export interface CustomizedInfo extends LeafletTemplate {
  CustomizedID: string;
  /** 2 published; any other is still being edited. */
  PublishStatus?: number;
  /** 1 active, 2 ended. */
  Status?: number;
}

export interface ShareDetail {
  ShareDetailID: string;
  CustomizedID?: string;
  CustomizedInfo?: CustomizedInfo;
  ShareDate?: string;
  SignupNum?: number;
  BrowseNum?: number;
  ThumbnailPosterPath?: string;
  PosterPath?: string;
}

export const isPublished = ({ PublishStatus }: CustomizedInfo) => Number(PublishStatus) === 2;
export const isEnded = (leaflet?: { Status?: number }) => Number(leaflet?.Status) === 2;

/** A picture that comes with the template. */
export const templatePicture = (key: string | number | undefined, name: string) =>
  `${env.serverURL}H5/recruit-template/template-${key}/${name}`;

export const withDefaultCover = <Leaflet extends Partial<LeafletTemplate>>(leaflet: Leaflet): Leaflet =>
  leaflet.CoverImagePath === ''
    ? { ...leaflet, CoverImagePath: templatePicture(leaflet.TemplateKey, 'template-top-banner.jpg') }
    : leaflet;

/** Made at most 30 whole days before today began. */
export function isRecent(CreatedDate?: string, today = dateCalc(0)) {
  const [created, start] = [serverDate(CreatedDate), serverDate(today)];
  // By the calendar: where the clocks change, not every day has 24 hours.
  start?.setDate(start.getDate() - 31);
  return !!created && !!start && created > start;
}

const ofLeaflet = (url: string, id: string) => `${url}?id=${encodeURIComponent(id)}&type=2`;

/** The page's address comes from a record: another site than our own two doesn't get the login. */
const loginFor = (url: string) =>
  [env.shareURL, env.serverURL].some((ours) => originOf(ours) === originOf(url)) ? getToken() : '';

/** The two pages carry the login: they are for the app's own view, never for a log or a share. */
export const leafletUrls = {
  templatePage: (url: string, key: string | number) => `${url}?token=${loginFor(url)}&key=${encodeURIComponent(key)}`,
  leafletPage: (url: string, id: string) => `${ofLeaflet(url, id)}&token=${loginFor(url)}`,
  sharedLink: (url: string, id?: string) =>
    id ? `${ofLeaflet(url, id)}&user_id=${encodeURIComponent(getUserId())}` : url,
};

const watchers = new Set<() => void>();
let changes = 0;

/** Tells the list of leaflets, which lies several screens below, that it is out of date. */
export function leafletsChanged() {
  changes += 1;
  for (const watcher of watchers) watcher();
}

function watch(watcher: () => void) {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}

export const useLeafletChanges = () => useSyncExternalStore(watch, () => changes);
