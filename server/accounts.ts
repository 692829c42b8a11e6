/** The password of all accounts, unless the list below sets another. */
export const PASSWORD = 'Demo2026';

/** The code that is accepted from a text message, and the one in the captcha picture. */
export const SMS_CODE = '1234';

export interface Account {
  account: string;
  password: string;
  who: string;
}

/** One account for each type of user. `npm start` prints them, and the journeys log in with them. */
export const accounts = [
  { account: 'admin', password: PASSWORD, who: '总部管理员 林知远' },
  { account: 'hq', password: PASSWORD, who: '总部教研员 沈若溪，同时任职于两所盟校（可切换平台）' },
  { account: 'principal', password: PASSWORD, who: '盟校校长 周明远（杭州西溪）' },
  { account: 'teacher', password: PASSWORD, who: '盟校教师 陈思涵（有课表）' },
  { account: 'consultant', password: PASSWORD, who: '课程顾问 何雨桐' },
  { account: 'store', password: PASSWORD, who: '库管员 马建国' },
  { account: 'parent', password: PASSWORD, who: '学员与家长 王梓萱' },
  { account: 'choose', password: PASSWORD, who: '任职两所盟校的教师 唐小满，登录后先选择平台' },
  { account: 'closed', password: PASSWORD, who: '所在盟校尚未开通平台的校长 赵冰（登录后提示尚未开放）' },
  { account: 'first', password: '502731', who: '使用初始密码的新教师 叶初晴，登录时须更改密码' },
] as const satisfies Account[];
