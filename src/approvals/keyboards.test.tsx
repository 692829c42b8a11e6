import { render, screen } from '@testing-library/react-native';
import { stage } from '@/common/testing';
import { ApproveCreate, LeaveCreate } from './classic/applicationForms';
import { FlowField } from './flows/FlowField';

const flowField = (type: string) => (
  <FlowField item={{ field: 'Sum', type, label: '金额' }} value="" onChange={() => {}} hold={(upload) => upload} />
);

// In an iPhone's browser, the keyboard for "numeric" has no point.
test.each([
  ['请假时长', <LeaveCreate key="leave" />],
  ['申请金额', <ApproveCreate key="loan" />],
  ['金额', flowField('amount')],
  ['金额', flowField('number')],
])('a fraction can be typed into %s', async (label, form) => {
  await render(form, { wrapper: stage().wrapper });
  expect(screen.getByLabelText(label).props.keyboardType).toBe('decimal-pad');
});
