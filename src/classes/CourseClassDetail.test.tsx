/*
 * Opens a class from the list, moves a member up and lets the list load again, to check that the
 * member's mark survives a reply that doesn't contain it. Both screens share one staged
 * navigation, and the test passes the recorded parameters on by hand.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { press, stage } from '@/common/testing';
import { CourseClassDetail } from './CourseClassDetail';
import { MyTeachClassList } from './MyTeachClassList';

test('members who were moved up stay marked when the list loads the class again', async () => {
  const { navigation, sent, grant, wrapper } = stage();
  // The parameters of the latest visit to a route. Taking the last call matters because the same
  // route is opened twice.
  const opened = (route: string) => navigation.navigate.mock.calls.findLast(([name]: [string]) => name === route)[1];
  const member = { teachclassmemberID: 'm1', uid: 'u1', realname: '王小明' };
  // Answers the newest class list request, so the second use replies to the reload and not to the
  // first load.
  const sendClasses = () =>
    grant(
      sent.findLastIndex(({ address }) => address.endsWith('course/teachClassList')),
      { data_list: [{ class_id: 'c1', class_name: '启蒙一班', teach_class: { ID: 'c1' }, member_list: [member] }] },
    );

  const term = {
    QuarterID: 'q1',
    teacherId: 't1',
    quarterFullName: '',
    totalClass: 1,
    totalStudent: 1,
    totalCourse: 1,
  };
  await render(<MyTeachClassList navigation={navigation} params={term} />, { wrapper });
  await sendClasses();
  await fireEvent.press(screen.getByText(/启蒙一班/));
  await render(<CourseClassDetail navigation={navigation} params={opened('courseClassDetail')} />, { wrapper });
  await press('快速升班');
  // Reports the move as the other screen would, without running it.
  await act(async () => opened('courseMoreStudent').callback(['u1']));
  await sendClasses();
  await press('快速升班');
  expect(opened('courseMoreStudent').member_list).toEqual([{ ...member, is_upgraded: true, remark: '已升班' }]);
});
