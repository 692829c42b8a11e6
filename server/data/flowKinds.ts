/*
 * Describes the kinds of approval flow: the fields of each form and the steps that a request
 * passes through. Small helpers expand short tuples into the full structures, with `item` making a
 * field and `kind` numbering the steps and turning logins into user ids. `travelPage` supplies the
 * one form that is stored as a finished HTML page instead of field values.
 */
import type { FlowFormItem, FlowStep } from '@/approvals/flows/types';
import { guid } from '../kit';

/** A type of flow, as defined by headquarters. */
export interface FlowKind {
  /**
   * Derived from the name, and the demo flows find their kind by building the same id, so a
   * renamed kind must be renamed there too.
   */
  FlowId: string;
  FlowName: string;
  /**
   * A key of `flowTypeNames`.
   */
  FlowTypeId: number;
  /** The field that is shown as the summary in lists. */
  FlowColumnContent: string;
  items: FlowFormItem[];
  /** `ValueIDs` are the preset approvers, or the candidates. */
  steps: FlowStep[];
}

export const flowTypeNames: Record<number, string> = { 1: '人事', 2: '财务', 3: '行政' };
export const hqUser = (login: string) => guid(`user/hq/${login}`);

/**
 * Field types whose placeholder says 请选择. A file field says 请上传 and all others 请输入.
 */
const CHOSEN = ['select', 'multi-select', 'department', 'datetime'];
/**
 * The label also makes the placeholder, which doubles as the validation message: a select labelled
 * 请假类型 yields 请选择请假类型. Options are separated by spaces, so a single option can't contain one;
 * without options `items` is undefined.
 */
const item = (field: string, type: string, label: string, required = true, options = ''): FlowFormItem => {
  const placeholder = `${type === 'file' ? '请上传' : CHOSEN.includes(type) ? '请选择' : '请输入'}${label}`;
  const items = options ? options.split(' ').map((one) => ({ label: one, value: one })) : undefined;
  return { field, type, label, placeholder, validation: { required, message: placeholder }, items };
};

/**
 * `people` holds logins of headquarters separated by spaces.
 */
type Step = [name: string, type: number, people: string, restrictions?: object];

/**
 * Every kind uses the field Reason as its summary, so each form needs one. Steps count from 1 in
 * ApproveId, the number that signatures refer to, but from 0 in the ControlId key. An empty
 * `people` gives an empty list, since the filter drops the '' that split returns. A step without
 * restrictions stores "{}".
 */
const kind = (FlowName: string, FlowTypeId: number, items: FlowFormItem[], steps: Step[]): FlowKind => ({
  FlowId: guid(`flow/${FlowName}`),
  FlowName,
  FlowTypeId,
  FlowColumnContent: 'Reason',
  items,
  steps: steps.map(([ControlName, ControlType, people, restrictions], at) => ({
    ApproveId: at + 1,
    ControlId: guid(`flow/${FlowName}/${at}`),
    ControlName,
    ControlType,
    ValueIDs: people.split(' ').filter(Boolean).map(hqUser),
    Restrictions: JSON.stringify(restrictions ?? {}),
  })),
});

/**
 * Used whole by several kinds; the expense kind takes just its people, `heads[2]`, for a step of
 * another type.
 */
const heads: Step = ['部门负责人', 2, 'admin hq hq.xu hq.song'];
const finance: Step = ['财务审核', 3, 'hq.meng'];
const manager = (restrictions: object): Step => ['总经理', 3, 'hq.gu', restrictions];
/**
 * `field` must name a field of the same form, as in `over('Days', 3)` for the leave request.
 */
const over = (field: string, value: number) => ({ checked: true, field, value, calcRule: '2' });

/**
 * AmountWords is written out without `item`, so it carries no validation.
 */
export const flowKinds = [
  kind(
    '请假申请',
    1,
    [
      item('LeaveType', 'select', '请假类型', true, '年假 事假 病假 调休 婚假'),
      item('Start', 'datetime', '开始时间'),
      item('End', 'datetime', '结束时间'),
      item('Days', 'number', '请假天数'),
      item('Reason', 'textarea', '请假事由'),
      item('Files', 'file', '证明材料', false),
    ],
    [heads, manager(over('Days', 3)), ['人事备案', 4, 'hq.aliya admin']],
  ),
  kind(
    '费用报销',
    2,
    [
      item('Department', 'department', '费用归属', false),
      item('Amount', 'amount', '报销金额'),
      { field: 'AmountWords', type: 'text', label: '金额大写', placeholder: '按金额自动填写' },
      item('Reason', 'textarea', '报销事由'),
      item('Files', 'file', '发票照片', false),
    ],
    [['部门负责人', 1, heads[2]], finance, manager(over('Amount', 5000)), ['申请人确认收款', 5, '']],
  ),
  kind(
    '差旅费报销审批单',
    2,
    [item('Amount', 'amount', '差旅费合计'), item('Reason', 'textarea', '出差事由')],
    [heads, manager({ checked4: true, value4: '3000', calcRule4: '1' }), finance],
  ),
  kind(
    '用章申请',
    3,
    [
      item('Title', 'input', '文件名称'),
      item('Seals', 'multi-select', '印章种类', true, '公章 合同专用章 财务专用章 法人章'),
      item('Reason', 'textarea', '用章事由'),
    ],
    [heads, ['行政用印', 4, 'admin hq hq.aliya']],
  ),
  kind(
    '物品采购',
    3,
    [item('Title', 'input', '物品名称'), item('Amount', 'amount', '预算金额'), item('Reason', 'textarea', '采购事由')],
    [manager(over('Amount', 2000)), ['行政采购', 4, 'admin hq hq.aliya']],
  ),
];

/**
 * A travel-expense form as the computer client saves it: an HTML table, with its amounts repeated in a hidden input.
 */
export function travelPage() {
  // The same amounts as in `rows`, kept in step by hand: 1280 + 553.5 + 146 + 1140 + 90 + 240 =
  // 3449.5.
  const figures = {
    longTravelItems: [{ plane: '1280' }, { railway: '553.5' }],
    cityTravelItems: [{ amount: '146' }],
    hospiceItems: [{ hotelFee: '1140', breakfastFee: '90' }],
    cateringItems: [{ amount: '240' }],
    otherItems: [],
  };
  const rows = [
    ['出差事由', '走访成都、青岛盟校，开展秋季督导'],
    ['长途交通', '机票 1280.00，高铁 553.50'],
    ['市内交通', '146.00'],
    ['住宿', '房费 1140.00，早餐 90.00'],
    ['餐饮', '240.00'],
    ['合计', '3449.50'],
  ];
  // The JSON sits in an attribute between double quotes, so its own quotes become &quot; or the
  // first of them would end the value.
  return [
    '<div><table width="100%" style="border-collapse:collapse" cellpadding="6">',
    '<tr><td class="td-ex-title" height="35" colspan="8"><div align="center"><strong style="font-size: 16px;">差旅费用报销单</strong></div></td></tr>',
    ...rows.map(([name, text]) => `<tr><td colspan="2">${name}</td><td colspan="6">${text}</td></tr>`),
    '<tr><td colspan="8">附单据 7 张',
    `<input type="hidden" id="ex-form-values" value="${JSON.stringify(figures).replaceAll('"', '&quot;')}"></td></tr></table></div>`,
  ].join('');
}
