import { act, render } from '@testing-library/react-native';
import { press, stage } from '@/common/testing';
import type { Application } from '@/core/store/ex';
import { AgreeCreate } from './DecisionForm';
import { MyexamineDetail } from './MyexamineDetail';

test('after a decision whose response was lost, the next one waits for the application as it is now', async () => {
  const { wrapper, navigation, sent, grant } = stage();
  navigation.state = { key: 'detail' };
  const dataModel = { ApplyID: 'a', ApplyType: 3, ApplyStatus: 1 } as Application;
  await render(<MyexamineDetail navigation={navigation} params={{ dataModel }} />, { wrapper });
  await press('同意');
  const [, handedOn] = navigation.navigate.mock.lastCall;
  await act(async () => handedOn.reload());
  await press('拒绝');
  expect(navigation.navigate).toHaveBeenCalledTimes(1);
  await grant(sent.length - 1, { data_info: { ...dataModel, ApplyStatus: 2 } });
  expect(navigation.navigate.mock.lastCall).toMatchObject(['RefuseCreate', { dataModel: { ApplyStatus: 2 } }]);
});

test('when somebody else has decided, the application and the list load again', async () => {
  const { store, wrapper, navigation, sent, refuse } = stage();
  store.dispatch({ type: 'FETCH_USERINFO', data: { userInfo: { uid: 'me' } } });
  const dataModel = { ApplyID: 'a', TransferList: [{ TransferID: 't', Status: 2, OperationUserID: 'me' }] };
  const [reload, onTouchCallBack] = [jest.fn(), jest.fn()];
  navigation.state = { params: { dataModel, reload, onTouchCallBack } };
  await render(<AgreeCreate />, { wrapper });
  await press('提交');
  await refuse(sent.length - 1, '该申请已被处理');
  expect(reload).toHaveBeenCalledTimes(1);
  expect(onTouchCallBack).toHaveBeenCalledTimes(1);
  expect(navigation.goBack).not.toHaveBeenCalled();
});
