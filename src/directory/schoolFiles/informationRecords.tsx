/*
 * Shows and edits four kinds of school records that share one server type and differ by
 * `OrgInfoType`. Each `Kind` describes its form fields and how a row reads on a card; `Records`
 * combines it with the shared operations into the setup of a RecordScreen. Rows pass through
 * `valuesOf` on their way into the form and through `bodyOf` on their way back. The exported
 * screens only choose the kind.
 */
import { View } from 'react-native';
import { Card, FactLine, StatusTag } from '@/common/controls';
import type { ConfigFieldItem } from '@/common/form/config';
import type { StoredAttachment } from '@/common/media';
import { labelOfCode } from '@/core/utils/codes';
import { showDate } from '@/core/utils/dates';
import { sameValue } from '@/core/utils/values';
import { information } from './operations';
import { RecordScreen } from './RecordScreen';
import { attachmentBody, attachmentFields, attachmentValues, required } from './recordFields';

/** A violation, an award, an office or important information. */
interface CriminalRecord {
  CriminalRecordID: string;
  /**
   * Comes in the server's date format; cards and form get it through `dayOf`.
   */
  CriminalDate?: string;
  /** What happened; for an office, the person who holds it. */
  EventDetails?: string;
  /** The consequence, the award or the position. */
  HandlResult?: string;
  /** For an office: a value of `officeStates`, and the day on which it ended. */
  State?: string | number;
  WorkTime?: string;
  Creater?: string;
  Attachments?: StoredAttachment[];
}

/**
 * What differs between the kinds. `title` and `lines` work on the server's row, not on form
 * values. The labels in `lines` also serve as React keys, so they must differ within one card.
 */
interface Kind {
  OrgInfoType: number;
  fields: ConfigFieldItem[];
  title: (row: CriminalRecord) => string;
  lines: (row: CriminalRecord) => [label: string, value?: string][];
}

const officeStates = [
  { label: '履职中', value: '1' },
  { label: '已卸职', value: '2' },
];
const OFFICE = 3;
/**
 * `State` may be a number or a text, so a plain `===` with 1 would miss '1'.
 */
const isInOffice = ({ State }: CriminalRecord) => sameValue(State, 1);

/**
 * Gives undefined, not '', when there is no date, so that the field counts as not filled in.
 */
const dayOf = (date: unknown) => (typeof date === 'string' && showDate(date, true)) || undefined;
/** The day on which an office ended. A text that is too short for one, such as "2026", is none. */
const endOf = ({ WorkTime = '' }: CriminalRecord) => (WorkTime.length < 10 ? undefined : dayOf(WorkTime));
const when = required('CriminalDate', 'date', '时间');
const enteredBy = ({ Creater = '' }: CriminalRecord) => `录入人：${Creater}`;

function RecordCard({ kind, row, onPress }: { kind: Kind; row: CriminalRecord; onPress: () => void }) {
  // Rows of other kinds can carry a `State` too, so the kind is checked first. A state without a
  // label gives no tag.
  const state = kind.OrgInfoType === OFFICE && labelOfCode(officeStates, row.State);
  const tag = !!state && <StatusTag text={state} look={isInOffice(row) ? 'success' : 'quiet'} />;
  return (
    <Card inList title={kind.title(row)} right={tag} onPress={onPress}>
      <View>
        {kind.lines(row).map(([label, value]) => (
          <FactLine key={label} label={label} value={value} lines={2} />
        ))}
      </View>
    </Card>
  );
}

const Records = ({ kind, orgId }: { kind: Kind; orgId: string }) => (
  <RecordScreen<CriminalRecord>
    of={{
      operations: information,
      scope: { OrganizationID: orgId, OrgInfoType: kind.OrgInfoType },
      idKey: 'CriminalRecordID',
      fields: [...kind.fields, ...attachmentFields],
      // The row is spread first, so that the converted values replace the raw ones. `State`
      // becomes text because the options of `officeStates` have text values: 1 turns into '1'.
      valuesOf: (row) => ({
        ...row,
        CriminalDate: dayOf(row.CriminalDate),
        WorkTime: endOf(row),
        State: row.State?.toString(),
        ...attachmentValues(row.Attachments),
      }),
      // These records keep their attachments under `Attachments`, whereas talks use
      // `CommAttachment`.
      bodyOf: (values) => attachmentBody(values, 'Attachments'),
      card: (row, onPress) => <RecordCard kind={kind} row={row} onPress={onPress} />,
    }}
  />
);

const violations: Kind = {
  OrgInfoType: 1,
  fields: [when, required('EventDetails', 'textarea', '事件详情'), required('HandlResult', 'textarea', '处理结果')],
  title: enteredBy,
  lines: (row) => [
    ['时间：', dayOf(row.CriminalDate)],
    ['事件详情：', row.EventDetails],
    ['处理结果：', row.HandlResult],
  ],
};

const awards: Kind = {
  OrgInfoType: 2,
  fields: [when, required('EventDetails', 'textarea', '活动详情'), required('HandlResult', 'textarea', '获奖情况')],
  // The award stands in the title, so `lines` leaves it out.
  title: ({ HandlResult = '' }) => `获奖：${HandlResult}`,
  lines: (row) => [
    ['时间：', dayOf(row.CriminalDate)],
    ['活动详情：', row.EventDetails],
  ],
};

/**
 * The shared fields change their meaning here: `EventDetails` is the person and `HandlResult` the
 * position. The end day is the one optional field, since a person in office has none.
 */
const offices: Kind = {
  OrgInfoType: OFFICE,
  fields: [
    required('EventDetails', 'input', '任职人员'),
    required('CriminalDate', 'date', '任职时间'),
    required('HandlResult', 'input', '任职', '任职职位'),
    { ...required('State', 'select', '状态'), items: officeStates },
    { field: 'WorkTime', type: 'date', label: '卸职时间', placeholder: '请选择卸职时间' },
  ],
  title: ({ EventDetails = '' }) => `任职人员：${EventDetails}`,
  // Any state other than 1, even a missing one, shows the end day in place of the position. With
  // State '2' and WorkTime '2026' that line has no value, because `endOf` rejects the short text.
  lines: (row) => [
    ['任职时间：', dayOf(row.CriminalDate)],
    isInOffice(row) ? ['任职：', row.HandlResult] : ['卸职时间：', endOf(row)],
  ],
};

const important: Kind = {
  OrgInfoType: 4,
  fields: [when, required('EventDetails', 'textarea', '内容')],
  title: enteredBy,
  lines: (row) => [
    ['时间：', dayOf(row.CriminalDate)],
    ['内容：', row.EventDetails],
  ],
};

interface Props {
  params: { orgId: string };
}

export const IllegalRecords = ({ params }: Props) => <Records kind={violations} {...params} />;
export const Awards = ({ params }: Props) => <Records kind={awards} {...params} />;
export const TakeOffice = ({ params }: Props) => <Records kind={offices} {...params} />;
export const ImportInformation = ({ params }: Props) => <Records kind={important} {...params} />;
