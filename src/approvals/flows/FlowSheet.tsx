import { Card } from '@/common/controls';
import { AttachmentList } from '@/common/media';
import { HtmlDocument } from '@/common/web';
import { RequestFact, RequestHead, Rule } from '../parts';
import { flowStatus } from './FlowCard';
import { COMPANY, shownValue, valuesOf } from './formItems';
import type { FlowFormItem, FlowRow } from './types';

/** Removed from the page, because the card's header shows the same title. */
const TITLE_ROW =
  '<tr><td class="td-ex-title" height="35" colspan="8"><div align="center"><strong style="font-size: 16px;">差旅费用报销单</strong></div></td></tr>';
const TABLE_STYLE = 'td{border:1px solid black;font-size:10px!important}';

interface Props {
  row: FlowRow;
  /** The fields of the completed form; absent if it is a web page. */
  items?: FlowFormItem[];
}

/** A flow's applicant and the completed form. */
export function FlowSheet({ row: { flowInfo, ApproveStatus, ApplyDate, icon }, items }: Props) {
  const { applicant, FlowName, FlowJson = '', DepartmentName, CompanyInfo } = flowInfo;
  const values = valuesOf(items ?? []);
  return (
    <Card>
      <RequestHead
        person={{ name: applicant, picture: icon ?? flowInfo.icon }}
        title={FlowName}
        detail={shownValue(values.Department)}
        status={flowStatus(ApproveStatus)}
        date={ApplyDate}
      />
      <Rule />
      {items ? (
        <>
          <RequestFact label="所属部门：">{DepartmentName}</RequestFact>
          {!(COMPANY in values) && <RequestFact label="所属公司：">{CompanyInfo}</RequestFact>}
          {items
            .filter(({ field }) => field !== 'IsUrgent')
            .map(({ field, type, label, value }) => (
              <RequestFact key={field} label={`${label ?? ''}：`}>
                {type === 'file' && Array.isArray(value) ? (
                  <AttachmentList files={value} hideLable />
                ) : (
                  shownValue(value)
                )}
              </RequestFact>
            ))}
        </>
      ) : (
        <HtmlDocument html={FlowJson.replace(TITLE_ROW, '')} css={TABLE_STYLE} />
      )}
    </Card>
  );
}
