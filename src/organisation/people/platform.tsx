import { RecordIndex, recordKind, statusOf, yesOrNo } from '@/common/record';
import { type OrganizationRow, orgAuthorizationStatusSave, organizationListQuery } from '@/core/actions/organisation';
import { addressOf, placeOf } from '@/core/utils/places';
import { sameValue } from '@/core/utils/values';
import { schoolSearch } from '../memberSchools';

const isOpen = ({ org }: Partial<OrganizationRow>) => sameValue(org?.PlatformAuthorizationStatus, 1);

const shown = (label: string, text: (row: OrganizationRow) => string | undefined) => ({
  type: 'fixed' as const,
  name: label,
  label,
  text,
});

/** Whether a member school may use the platform. */
export const platform = recordKind({
  noun: '平台授权',
  idOf: ({ org }: OrganizationRow) => org?.OrganizationID,
  load: organizationListQuery,
  cleared: { UserType: 3, Status: -1 },
  canAdd: false,
  card: (row) => ({
    title: row.org.OrganizationName,
    status: statusOf(row.org.PlatformAuthorizationStatus, '已开通', '未开通'),
    facts: [
      ['校长', row.masterList?.[0]?.realName],
      ['地址', addressOf(row.org) || '暂无'],
    ],
  }),

  search: { ...schoolSearch, start: { ...schoolSearch.start, MasterRealName: '', MasterMobile: '' } },

  form: {
    start: (row: Partial<OrganizationRow>) => ({ status: isOpen(row) ? '1' : '0' }),
    fields: [
      [
        shown('盟校编号', ({ org }) => org.OrganizationCode),
        shown('盟校名称', ({ org }) => org.OrganizationName),
        shown('校长姓名', ({ masterList }) => masterList?.[0]?.realName),
        shown('所在位置', ({ org }) => placeOf(org)),
        shown('地址', ({ org }) => org.ContactAddress),
      ],
      [{ name: 'status', label: '是否开通盟校功能?', type: 'radio', options: yesOrNo }],
    ],
    save: ({ status }, { org }) =>
      orgAuthorizationStatusSave({ orgID: org?.OrganizationID ?? '', status: status === '1' ? '1' : '0' }),
  },
});

export const OrganizationAuthIndex = () => <RecordIndex of={platform} />;
