import { LabelValueField } from '@/common/controls';
import { RecordIndex, recordKind, type Status, yesOrNo } from '@/common/record';
import { type OrganizationRow, orgAuthorizationStatusSave, organizationListQuery } from '@/core/actions/organisation';
import { QKI18n } from '@/core/text';
import { sameValue } from '@/core/utils/values';
import { addressOf, placeOf } from '../memberSchools';
import { afterStar } from './wording';

const isOpen = ({ org }: Partial<OrganizationRow>) => sameValue(org?.PlatformAuthorizationStatus, 1);

/** What still has to be opened stands out. */
const opened = (row: OrganizationRow): Status =>
  isOpen(row) ? { text: '已开通' } : { text: '未开通', look: 'warning' };

/** Whether a member school may use the platform. */
export const platform = recordKind({
  noun: '平台授权',
  idOf: ({ org }: OrganizationRow) => org?.OrganizationID,
  load: organizationListQuery,
  cleared: { UserType: 3, Status: -1 },
  canAdd: false,
  card: (row) => ({
    title: row.org.OrganizationName,
    status: opened(row),
    facts: [
      ['校长', row.masterList?.[0]?.realName],
      ['地址', addressOf(row.org) || '暂无'],
    ],
  }),

  search: {
    fields: [
      { name: 'OrganizationName', label: '盟校名称', max: 20 },
      { name: 'RegionPath', label: '区域', hint: '请输入盟校所在区域', max: 20 },
      { name: 'MasterRealName', label: '校长姓名', hint: '请输入盟校校长姓名', max: 20 },
      { name: 'MasterMobile', label: '联系电话', hint: '请输入盟校联系电话', max: 20 },
    ],
    start: {
      OrganizationName: '',
      RegionPath: '',
      MasterRealName: '',
      MasterMobile: '',
      JoinDateBegin: '',
      JoinDateEnd: '',
      JoinEndDateBegin: '',
      JoinEndDateEnd: '',
      Status: -1,
    },
  },

  form: {
    start: (row: Partial<OrganizationRow>) => ({ status: isOpen(row) ? '1' : '0' }),
    fields: [
      [{ type: 'own', name: 'school', draw: ({ row }) => <School {...(row as OrganizationRow)} /> }],
      [{ name: 'status', label: '是否开通盟校功能?', type: 'radio', options: yesOrNo }],
    ],
    save: ({ status }, { org }) =>
      orgAuthorizationStatusSave({ orgID: org?.OrganizationID ?? '', status: status === '1' ? '1' : '0' }),
  },
});

const School = ({ org, masterList }: OrganizationRow) =>
  [
    ['盟校编号', org.OrganizationCode],
    ['盟校名称', org.OrganizationName],
    ['校长姓名', masterList?.[0]?.realName],
    ['所在位置', placeOf(org)],
    ['地址', org.ContactAddress],
  ].map(([label = '', value]) => (
    <LabelValueField key={label} label={QKI18n.get(label)} value={value} multine containerStyle={afterStar} />
  ));

export const OrganizationAuthIndex = () => <RecordIndex of={platform} />;
