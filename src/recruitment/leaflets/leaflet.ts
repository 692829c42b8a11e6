import { useSyncExternalStore } from 'react';
import { originOf } from '@/common/web/page';
import { env, getToken, getUserId } from '@/core/config';
import { signal } from '@/core/signal';
import type { LeafletTemplate } from '@/core/store/tuiguan';
import { dateCalc, serverDate } from '@/core/utils/dates';

export interface ContentPicture {
  /** The path that is saved. */
  RelativePath: string;
  /** The address that is displayed. */
  ImagePath: string;
  ThumbnailPath?: string;
}

/** A section of a leaflet. Further fields from the server are sent back unchanged. */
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

/** Created within the last 30 whole days before today. */
export function isRecent(CreatedDate?: string, today = dateCalc(0)) {
  const [created, start] = [serverDate(CreatedDate), serverDate(today)];
  // `setDate` instead of milliseconds, because days with a time change don't have 24 hours.
  start?.setDate(start.getDate() - 31);
  return !!created && !!start && created > start;
}

const ofLeaflet = (url: string, id: string) => `${url}?id=${encodeURIComponent(id)}&type=2`;

/** The page's address comes from a record, so the login token is only added for the app's own two sites. */
const loginFor = (url: string) =>
  [env.shareURL, env.serverURL].some((ours) => originOf(ours) === originOf(url)) ? getToken() : '';

/**
 * The first two addresses contain the login token: use them only in the app's own web view, never in a log or a share.
 */
export const leafletUrls = {
  templatePage: (url: string, key: string | number) => `${url}?token=${loginFor(url)}&key=${encodeURIComponent(key)}`,
  leafletPage: (url: string, id: string) => `${ofLeaflet(url, id)}&token=${loginFor(url)}`,
  sharedLink: (url: string, id?: string) =>
    id ? `${ofLeaflet(url, id)}&user_id=${encodeURIComponent(getUserId())}` : url,
};

const { tell, watch } = signal();
let changes = 0;

/** Makes the list of leaflets reload, which is several screens below. */
export function leafletsChanged() {
  changes += 1;
  tell();
}

export const useLeafletChanges = () => useSyncExternalStore(watch, () => changes);
