import type { ShareInfo } from '@/common/share';
import type { PageMessage } from '@/common/web';
import { env } from '@/core/config';
import { sameValue } from '@/core/utils/values';

/** The user's data that the pages read from their URL. Never log such a URL: it contains the login token. */
export interface Visitor {
  token: string;
  mobile: string;
  userType: string | number;
  organisation: string;
}

const contracts = (...values: (string | number)[]) => `/#/FddManage/${values.join('/')}`;
const figures = (page: string) => (visitor: Visitor) => `/#/DataCenter/${page}/${visitor.token}`;

/** The pages of the micro-app that need only a URL, by route. */
export const plainPages = {
  FddPersonalReg: ({ token, mobile }: Visitor) => contracts('PersonalReg', token, mobile),
  FddEnterpriseReg: ({ token, mobile, organisation }: Visitor) =>
    contracts('EnterpriseReg', token, mobile, organisation),
  FddSealManage: ({ token, mobile }: Visitor) => contracts('SealManage', token, mobile),
  FddContractSigning: ({ token, mobile }: Visitor) => contracts('ContractSigning', token, mobile),
  DataCenterSimpleData: figures('SimpleData'),
  RecruitTrendStatic: figures('Tendency'),
  StudentStatic: figures('StudentStatistics'),
  StudentFeeStatic: figures('DebtAnalysis'),
  TeacherClassStatic: figures('TeachClassAnalysis'),
  CourseHourStatic: figures('CourseHourData'),
};

export const contractList = ({ token, userType, mobile }: Visitor) =>
  contracts('ContractManage', token, userType, mobile);

export const contractDetail = (id: string | number, { token }: Visitor) => contracts('ContractDetail', id, token);

/** The path must start with "/", "?" or "#". Appended to the host, any other text could lead to a different host. */
export const staysOnSite = (path: unknown): path is string => typeof path === 'string' && /^[/?#]/.test(path);

/** The item that a page's "to-share" message refers to; undefined if there is none. */
export function sharedItem({ path, infoData }: PageMessage): ShareInfo | undefined {
  if (typeof path !== 'string' || !path || !infoData) return undefined;
  const sharePath = path.includes('api-1.0/h5/book') ? path : `${path}/1`;
  const summary = sameValue(infoData.infoType, 1) ? infoData.wxcontent : infoData.describe;
  return {
    title: String(infoData.title ?? ''),
    description: String(summary || `${env.appName}资讯分享详情`).slice(0, 80),
    imageUrl: infoData.covers?.[0]?.coverPath || env.sharePicture,
    webpageUrl: sharePath,
  };
}
