import { fireEvent, render, screen } from '@testing-library/react-native';
import { DialogHost } from '@/common/dialog';
import { press, stage } from '@/common/testing';
import { StudentIndex } from './StudentIndex';

test.each([
  ['138 0000 0040', '13800000040'],
  ['138-0000-0040', '13800000040'],
  ['王　芳', '王芳'],
  ['Anna Lee ', 'Anna Lee'],
])('%j searches students with %j', async (typed, searchKey) => {
  const app = stage();
  const params = { isFromPayIndexBySearch: true };
  await render(
    <>
      <StudentIndex navigation={app.navigation as never} params={params as never} />
      <DialogHost />
    </>,
    { wrapper: app.wrapper },
  );
  await fireEvent.changeText(screen.getByPlaceholderText('请输入姓名或手机号'), typed);
  await press('搜索');
  expect(app.sent.at(-1)!.body).toEqual({ searchKey });
});
