import { useEffect, useRef, useState } from 'react';
import { anytime, Card, FactLine, Page } from '@/common/controls';
import { type ConfigFieldItem, ConfigForm, fieldValues } from '@/common/form/config';
import { PagedListView, useFollowedRow, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { principalList, saveFamily } from './operations';
import { listEnd } from './school';

/** The record also contains the fields of the form. */
interface PrincipalRecord {
  MasterID: string;
  RealName?: string;
  Telphone?: string;
}

const marriages = ['已婚', '未婚', '离婚', '再婚'].map((label) => ({ label, value: label }));
const calendars = [
  { label: '阳历', value: '1' },
  { label: '阴历', value: '2' },
];

const fields: ConfigFieldItem[] = [
  { field: 'RealName', type: 'input', label: '校长姓名', onlyView: true },
  { field: 'Marriage', type: 'select', label: '婚姻情况', placeholder: '请选择婚姻情况', items: marriages },
  { field: 'SchoolInfo', type: 'input', label: '学历情况', placeholder: '请输入学历情况' },
  { field: 'Major', type: 'input', label: '专业', placeholder: '请输入专业' },
  { field: 'GraduateInstitutions', type: 'input', label: '毕业院校', placeholder: '请输入毕业院校' },
  { field: 'FranceBirthday', type: 'date', label: '生日', placeholder: '请选择生日' },
  { field: 'FranceBirthType', type: 'select', label: '生日类型', placeholder: '请选择生日类型', items: calendars },
  { field: 'FamilyInfo', type: 'select-relation', label: '家庭情况' },
  { field: 'OtherInfo', type: 'textarea', label: '其他', placeholder: '请输入其他' },
];

/**
 * The personal and family details of a school's principals. With only one principal, their record is shown directly.
 */
export function FamilyInformation({ navigation, params: { orgId } }: ScreenProps<'FamilyInformation'>) {
  const principals = usePagedList<PrincipalRecord>({
    load: () => principalList(orgId),
    pageSize: Number.POSITIVE_INFINITY,
    keyOf: ({ MasterID }) => MasterID,
  });
  const [opened, setOpened] = useState<PrincipalRecord>();
  const [record, state] = useFollowedRow(opened ?? { MasterID: '' }, principals.followed);
  const only = principals.rows.length === 1 ? principals.rows[0] : undefined;
  const justSaved = useRef(false);
  useEffect(() => {
    if (only) setOpened(only);
  }, [only]);

  return (
    <Page>
      <PagedListView list={principals} allLoadedText={listEnd}>
        {(principal) => (
          <Card
            inList
            title={`校长：${principal.RealName ?? ''}`}
            right={<FactLine label="" value={principal.Telphone} />}
            onPress={anytime(() => setOpened(principal))}
          />
        )}
      </PagedListView>
      {opened && (
        <ConfigForm
          isView
          formTitle="查看"
          formItems={fields}
          state={state}
          values={record}
          onSubmit={(items) => saveFamily({ ...fieldValues(items), MasterID: opened.MasterID })}
          onChanged={() => {
            justSaved.current = true;
            void principals.reload();
          }}
          closeForm={() => {
            setOpened(undefined);
            if (only && !justSaved.current) navigation.goBack();
            justSaved.current = false;
          }}
        />
      )}
    </Page>
  );
}
