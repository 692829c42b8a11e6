import {
  anyStatus,
  enabledOrNot,
  type Fact,
  RecordDetail,
  RecordIndex,
  recordKind,
  type SearchKind,
  stamp,
  statusOf,
} from '@/common/record';
import { type OrganizationRow, organizationListQuery, organizationSave } from '@/core/actions/organisation';
import { labelOfCode } from '@/core/utils/codes';
import { today } from '@/core/utils/dates';
import { addressOf, placeOf } from '@/core/utils/places';
import { PrincipalFields, principalFacts } from './principals';
import { RegionField } from './RegionField';

export const schoolSearch: SearchKind = {
  fields: [
    { name: 'OrganizationName', label: '盟校名称', max: 20 },
    { name: 'RegionPath', label: '区域', hint: '请输入盟校所在区域', max: 20 },
    { name: 'MasterRealName', label: '校长姓名', hint: '请输入盟校校长姓名', max: 20, isPerson: true },
    { name: 'MasterMobile', label: '联系电话', hint: '请输入盟校联系电话', max: 20, keyboard: 'phone-pad' },
  ],
  start: {
    OrganizationName: '',
    RegionPath: '',
    JoinDateBegin: '',
    JoinDateEnd: '',
    JoinEndDateBegin: '',
    JoinEndDateEnd: '',
    Status: -1,
  },
};

export const memberSchool = recordKind({
  noun: '盟校信息',
  idOf: (row: OrganizationRow) => row.org?.OrganizationID,
  load: organizationListQuery,
  dictionaries: ['Countrys', 'DicLevel'],
  card: ({ org, masterList }) => ({
    title: org.OrganizationName,
    status: statusOf(org.Status),
    facts: [
      ['校长', masterList?.[0]?.realName],
      ['地址', addressOf(org) || '暂无'],
    ],
  }),

  detail: 'organizationDetail',
  facts: ({ org, masterList = [], joinDateStr }, { DicLevel }): Fact[] => [
    ['盟校编号', org.OrganizationCode],
    ['盟校名称', org.OrganizationName],
    ['盟校简称', org.OrganizationShortName],
    ['所在位置', placeOf(org)],
    ['地址', org.ContactAddress],
    ['通讯地址', org.PostalAddress],
    ['合同名称', org.HT],
    ['加盟时间', joinDateStr],
    ['级别', labelOfCode(DicLevel, org.Level) ?? org.Level],
    ...principalFacts(masterList),
    ['状态', statusOf(org.Status).text],
  ],
  notes: (row) => [
    stamp(row.createdUser, '创建于', row.createdDateStr),
    stamp(row.updatedUser, '修改于', row.updatedDateStr),
  ],

  search: {
    ...schoolSearch,
    fields: [...schoolSearch.fields, { name: 'Status', label: '状态', type: 'radio', options: anyStatus }],
  },

  form: {
    start: ({ org, joinDateStr, masterList = [{ realName: '' }] }: Partial<OrganizationRow>) => ({
      OrganizationName: org?.OrganizationName ?? '',
      OrganizationShortName: org?.OrganizationShortName ?? '',
      Country: org?.Country ?? '',
      RegionPath: org?.RegionPath ?? '',
      ContactAddress: org?.ContactAddress ?? '',
      HT: org?.HT ?? '',
      PostalAddress: org?.PostalAddress ?? '',
      JoinDate: org ? joinDateStr : today(),
      Level: org?.Level ?? '',
      MasterList: masterList,
      Status: String(org?.Status ?? 1),
    }),
    fields: [
      [
        { name: 'OrganizationName', label: '名称', max: 50, required: true },
        { name: 'OrganizationShortName', label: '简称', max: 8 },
      ],
      [
        {
          name: 'Country',
          label: '国家/地区',
          required: true,
          type: 'pick',
          options: 'Countrys',
          holdsLabel: true,
          also: () => ({ RegionPath: '' }),
        },
        { type: 'own', name: 'RegionPath', draw: (form) => <RegionField {...form} /> },
        { name: 'ContactAddress', label: '地址', max: 100 },
        { name: 'HT', label: '合同名称', max: 100 },
        { name: 'PostalAddress', label: '通讯地址', max: 100 },
      ],
      [
        { name: 'JoinDate', label: '加盟时间', required: true, type: 'date' },
        { name: 'Level', label: '级别', required: true, type: 'pick', options: 'DicLevel' },
      ],
      [{ type: 'own', name: 'MasterList', draw: (form) => <PrincipalFields {...form} /> }],
      [{ name: 'Status', label: '状态', type: 'radio', options: enabledOrNot }],
    ],
    check: ({ JoinDate, Level, Country }) =>
      (!JoinDate && '请选择加盟日期') || (!Level && '请选择级别') || (!Country && '请选择国家'),
    save: (values, { org, user }, { Countrys }) =>
      organizationSave({
        ...values,
        Level: String(values.Level),
        // A country that isn't in the list can only be the school's stored one: its code is sent back unchanged.
        CountryCode: Countrys.find(({ label }) => label === values.Country)?.code ?? (org ? org.CountryCode : ''),
        MasterList: values.MasterList.map((principal, index) => ({ ...principal, OrderNo: index + 1 })),
        Photo: user?.icon,
        OrganizationID: org?.OrganizationID,
        AuthArea: org?.AuthArea,
        OrgAdminRealName: org?.OrgAdminRealName,
        UserName: org?.UserName,
        ContactTelphone: org?.ContactTelphone,
        UserEmail: org?.UserEmail,
      }),
  },
});

export const OrganizationIndex = () => <RecordIndex of={memberSchool} />;
export const OrganizationDetail = () => <RecordDetail of={memberSchool} />;
