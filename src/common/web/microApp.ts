import { env } from '@/core/config';
import type { Wire } from '@/core/types';
import { _encode } from '@/core/utils/strings';
import { obj2str } from '@/core/utils/values';

/** The address of a page of the web micro-app; `path` begins with "/#". */
export const microAppPage = (path: string) => env.microAppUrl.replace(/\/$/, '') + path;

/** The same for pages that need to know the user: they read the whole profile, token included, from their address. */
export const microAppLogin = (userInfo: Wire, path: string) =>
  microAppPage(`/#/login?profile=${_encode(obj2str(userInfo))}&path=${path}`);

export interface NewsForm {
  informationType: number;
  formType: string;
}

/** The page on which a news item or a message is written. */
export const newsFormPage = ({ informationType, formType }: NewsForm) =>
  microAppPage(`/#/Information/Manage/app/${formType === '消息' ? 'message-form' : 'form'}/${informationType}`);

export interface PageMessage {
  type: string;
  [field: string]: Wire;
}

/** What a page says: a JSON object with a `type`. Anything else counts as silence. */
export function readPageMessage(text: string): PageMessage | undefined {
  try {
    const message = JSON.parse(text);
    return message?.type && !Array.isArray(message) ? message : undefined;
  } catch {
    return undefined;
  }
}
