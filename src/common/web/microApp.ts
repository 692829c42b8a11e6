import { env } from '@/core/config';
import type { Wire } from '@/core/types';
import { _encode } from '@/core/utils/strings';
import { obj2str } from '@/core/utils/values';

/** The URL of a page of the web micro-app. `path` starts with "/#". */
export const microAppPage = (path: string) => env.microAppUrl.replace(/\/$/, '') + path;

/** The URL of a page that needs the user: it reads the whole profile, including the token, from its URL. */
export const microAppLogin = (userInfo: Wire, path: string) =>
  microAppPage(`/#/login?profile=${_encode(obj2str(userInfo))}&path=${path}`);

export interface NewsForm {
  informationType: number;
  formType: string;
}

/** The page for writing a news item or a message. */
export const newsFormPage = ({ informationType, formType }: NewsForm) =>
  microAppPage(`/#/Information/Manage/app/${formType === '消息' ? 'message-form' : 'form'}/${informationType}`);

export interface PageMessage {
  type: string;
  [field: string]: Wire;
}

/** Parses a message from a page: a JSON object with a `type`. Anything else is ignored. */
export function readPageMessage(text: string): PageMessage | undefined {
  try {
    const message = JSON.parse(text);
    return message?.type && !Array.isArray(message) ? message : undefined;
  } catch {
    return undefined;
  }
}
