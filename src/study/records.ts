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

/** The authorisation to play one video or recording of the video service. */
export interface VideoPlayAuth {
  PlayAuth: string;
  /** Unique for each authorisation. */
  RequestId?: string;
  VideoMeta?: { VideoId?: string; CoverURL?: string };
  /** The requested video id. */
  vid?: string;
}

export interface StudyResource {
  id: string;
  Title?: string;
  /** 1 article, 2 video, 3 audio. */
  InfoType?: number;
  /** For articles: 0 or 1 one cover, 2 all covers. */
  CoverType?: number;
  covers?: CoverRecord[];
  /** The video id, for a video or recording. */
  content?: string;
  /** The HTML of an article. */
  contentFull?: string;
  mediaFullUrl?: string;
  /** The authorisations for videos and recordings within an article. */
  videoList?: { vid: string; videoInfo?: VideoPlayAuth }[];
  videoAuthInfo?: VideoPlayAuth;
  Describe?: string;
  infoAuthor?: string;
  infoAuthorIcon?: string;
  /** "yyyy-MM-dd hh:mm:ss", as is `publishDate` in searches. */
  PublishDateStr?: string;
  publishDate?: string;
  /** The date as it is displayed. */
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

/** The principals' resources: a course line of their own, with a mark in every request. */
export const PRINCIPALS = { CourseSpecialty: 'LT01', SourceType: 2 };

/** Loads a new authorisation for a video or recording, and returns the resource with it as `data`. */
export async function authorised(resource: StudyResource): Promise<Outcome<StudyResource>> {
  const vid = resource.content ?? '';
  const reply = await call(getVideoPlayAuthInfo(vid));
  const granted: VideoPlayAuth | undefined = reply.data?.data_info;
  return { ...reply, data: { ...resource, videoAuthInfo: granted && { ...granted, vid } } };
}
