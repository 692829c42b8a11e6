import { searchSchools } from '@/common/form/config/schoolSearch';
import { PersonHead, PortraitField } from '@/common/people';
import { passwordReset } from '@/common/people/passwordReset';
import {
  anyOf,
  type Choice,
  enabledOrNot,
  menOrWomen,
  RecordDetail,
  RecordIndex,
  recordKind,
  statusOf,
} from '@/common/record';
import { organizationAccountListQuery, organizationAccountSave } from '@/core/actions/organisation';
import { mobileField, searchedMobile } from './mobileFields';

/** A login account of a member school. */
export interface AccountRow {
  UserInfo: {
    uid: string;
    username: string;
    realname: string;
    gender: number;
    mobile?: string;
    email?: string;
    status: number;
    stopRemark?: string;
    icon?: string;
    biz_icon?: string;
  };
  Employee?: { employee?: { PositionName?: string } | null };
  Org?: { org?: { OrganizationID: string; OrganizationName: string }; masterList?: { realName: string }[] };
}

const positionOf = ({ Employee }: AccountRow) => Employee?.employee?.PositionName;

/** The name of the school with its principal, in the same format as in the picker. */
const schoolOf = ({ Org }: AccountRow) => {
  const [master] = Org?.masterList ?? [];
  return (Org?.org?.OrganizationName ?? '') + (master?.realName ? `(${master.realName})` : '');
};

/** An existing account can't be moved to another school. */
const isThere = (_values: unknown, { UserInfo }: Partial<AccountRow>) => !!UserInfo;

export const account = recordKind({
  noun: '盟校账号',
  // Somebody who belongs to two schools is listed twice.
  idOf: ({ UserInfo, Org }: AccountRow) => UserInfo && `${UserInfo.uid} ${Org?.org?.OrganizationID}`,
  words: { notSaved: '调用失败' },
  load: organizationAccountListQuery,
  query: { Status: -1, RealName: '', MobilePhone: '', OrganizationName: '', UserName: '' },
  cleared: { UserType: 3, Status: -1 },
  card: (row) => ({
    title: row.UserInfo.realname,
    beside: row.UserInfo.username,
    status: statusOf(row.UserInfo.status),
    facts: [['', [positionOf(row), row.Org?.org?.OrganizationName].filter(Boolean).join('  ')]],
    avatar: { picture: row.UserInfo.icon, name: row.UserInfo.realname },
  }),

  detail: 'organizationAccountDetail',
  above: ({ UserInfo: { realname, icon, gender, username } }) => (
    <PersonHead name={realname} picture={icon} gender={gender} label="账号" account={username} />
  ),
  facts: (row) => [
    ['所属盟校', row.Org?.org?.OrganizationName],
    ['手机号', row.UserInfo.mobile],
    ['邮箱', row.UserInfo.email],
    ['职务', positionOf(row)],
    ['状态', statusOf(row.UserInfo.status).text],
    ['停用备注', row.UserInfo.stopRemark],
  ],

  search: {
    fields: [
      { name: 'OrganizationName', label: '盟校名称', max: 20 },
      { name: 'UserName', label: '账号', hint: '请输入被搜索人的账号', max: 20 },
      { name: 'RealName', label: '姓名', hint: '请输入被搜索人的姓名', max: 20, isPerson: true },
      searchedMobile,
      { name: 'Status', label: '状态', type: 'radio', options: anyOf(enabledOrNot) },
    ],
    start: { OrganizationName: '', UserName: '', RealName: '', MobilePhone: '', Status: -1 },
  },

  form: {
    start: ({ UserInfo, Org }: Partial<AccountRow>) => ({
      school: Org?.org && ({ value: Org.org.OrganizationID, label: Org.org.OrganizationName } as Choice | undefined),
      RealName: UserInfo?.realname ?? '',
      Sex: (UserInfo?.gender ?? 1) as number | string,
      UserName: UserInfo?.username ?? '',
      MobilePhone: UserInfo?.mobile ?? '',
      Email: UserInfo?.email,
      Status: (UserInfo?.status ?? 1) as number | string,
      StopRemark: UserInfo?.stopRemark,
      icon: UserInfo?.icon,
      Photo: UserInfo?.biz_icon,
    }),
    fields: [
      [
        { name: 'fixedSchool', label: '所属盟校', type: 'fixed', text: schoolOf, when: isThere },
        {
          name: 'school',
          label: '所属盟校',
          hint: '请选择盟校',
          type: 'find',
          load: searchSchools,
          required: true,
          when: (values, row) => !isThere(values, row),
        },
        { name: 'RealName', label: '姓名', max: 20, required: true, isPerson: true },
        { name: 'Sex', label: '性别', type: 'radio', options: menOrWomen },
        { name: 'UserName', label: '账号', max: 30, required: true, rule: (text) => text.length > 5 },
        mobileField,
        { name: 'Email', label: '邮箱', max: 50, keyboard: 'email-address' },
      ],
      [
        { name: 'Status', label: '状态', type: 'radio', options: enabledOrNot },
        { name: 'StopRemark', label: '备注', hint: '请输入通用备注', long: true },
      ],
      [{ type: 'own', name: 'Photo', draw: (form) => <PortraitField {...form} /> }],
    ],
    check: ({ school }) => !school && '请选择盟校',
    save: ({ school, icon, ...values }, { UserInfo }) =>
      organizationAccountSave({ ...values, OrganizationID: String(school?.value ?? ''), UserID: UserInfo?.uid }),
    actions: [passwordReset('账号', ({ UserInfo }) => UserInfo.uid)],
  },
});

export const OrganizationAccountIndex = () => <RecordIndex of={account} />;
export const OrganizationAccountDetail = () => <RecordDetail of={account} />;
