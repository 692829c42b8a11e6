import type { CoverRecord } from '@/common/articles';
import { getVideoPlayAuthInfo } from '@/core/actions/study';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import { sameValue } from '@/core/utils/values';

/** A column of a course line. */
export interface StudyColumn {
  value: string | number;
  label: string;
  InfoCount?: number;
}

/** What lets the player page play one medium of the video service. */
export interface VideoPlayAuth {
  PlayAuth: string;
  /** Another one for each authorisation. */
  RequestId?: string;
  VideoMeta?: { VideoId?: string; CoverURL?: string };
  /** The video id that was asked for. */
  vid?: string;
}

export interface StudyResource {
  id: string;
  Title?: string;
  /** 1 article, 2 video, 3 audio. */
  InfoType?: number;
  /** Of an article: 0 or 1 one cover, 2 all of them. */
  CoverType?: number;
  covers?: CoverRecord[];
  /** The video id of a medium. */
  content?: string;
  /** The HTML of an article. */
  contentFull?: string;
  mediaFullUrl?: string;
  /** The authorisations of the media within an article. */
  videoList?: { vid: string; videoInfo?: VideoPlayAuth }[];
  videoAuthInfo?: VideoPlayAuth;
  Describe?: string;
  infoAuthor?: string;
  infoAuthorIcon?: string;
  /** "yyyy-MM-dd hh:mm:ss", as is `publishDate` in searches. */
  PublishDateStr?: string;
  publishDate?: string;
  /** The day, ready to show. */
  PublishDateStr2?: string;
  readCount?: number;
  evaluationCount?: number;
  isCollect?: number;
}

/** A row of a listing: a resource, or a folder with a name and a date. */
export interface StudyEntry extends StudyResource {
  f_type?: string;
  name?: string;
  updatedDateStr?: string;
}

export const ARTICLE = 1;
export const VIDEO = 2;
export const AUDIO = 3;

export const isMedium = ({ InfoType }: StudyResource) => sameValue(InfoType, VIDEO) || sameValue(InfoType, AUDIO);

/** The principals' resources: one course line, and a mark on every request. */
export const PRINCIPALS = { CourseSpecialty: 'LT01', SourceType: 2 };

/** A medium with a fresh authorisation to play it, as the outcome's `data`. */
export async function authorised(resource: StudyResource): Promise<Outcome<StudyResource>> {
  const vid = resource.content ?? '';
  const reply = await call(getVideoPlayAuthInfo(vid));
  const granted: VideoPlayAuth | undefined = reply.data?.data_info;
  return { ...reply, data: { ...resource, videoAuthInfo: granted && { ...granted, vid } } };
}
