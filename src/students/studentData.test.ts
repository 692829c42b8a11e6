import { renderHook } from '@testing-library/react-native';
import { stage } from '@/common/testing';
import { useArchive } from './studentData';

test.each([
  [{ realName: '王梓萱' }, 's1'],
  [{ realName: '王梓萱', uid: 'account' }, 'account'],
])('with %j in the archive a new password is for the account %s', async (user, uid) => {
  const { wrapper, grant } = stage();
  const { result } = await renderHook(() => useArchive('s1'), { wrapper });
  await grant(0, { result: true, data: { student: { StudentID: 's1' }, user } });
  expect(result.current.archive?.user).toMatchObject({ realName: '王梓萱', uid });
});
