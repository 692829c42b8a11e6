/*
 * Screens that show pages of the micro-app. Each builds a URL from the route and the user's data
 * and hands it to a MicroAppView, and the pages answer with messages that some of the screens turn
 * into navigation. The user's data travels in the URL itself, so a change in it gives the page a
 * new address.
 */
import { useRef } from 'react';
import { useSelector } from 'react-redux';
import { BarButton } from '@/common/header';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { MicroAppView, microAppLogin, microAppPage, type PageMessage, type WebPageHandle } from '@/common/web';
import { getToken } from '@/core/config';
import type { RootState } from '@/core/store';
import { contractDetail, contractList, plainPages, type Visitor } from './addresses';

/**
 * Missing values become empty text, not undefined, because they are joined into a path by
 * position: without a token, SealManage gets "//138", and the mobile number stays in its place.
 */
function useVisitor(): Visitor {
  const user = useSelector((state: RootState) => state.user.userInfo);
  const organisation = useSelector((state: RootState) => state.user.currentOrgID) ?? '';
  return { token: getToken() ?? '', mobile: user?.phone_full ?? '', userType: user?.user_type ?? '', organisation };
}

/** A page about contracts or of the data centre, depending on the route. */
export function PlainPage({ navigation }: ScreenProps<keyof typeof plainPages>) {
  const visitor = useVisitor();
  // The route name is the key in plainPages, so a new route of this kind needs an entry there
  // under the same name.
  return <MicroAppView url={microAppPage(plainPages[navigation.state.routeName](visitor))} />;
}

export function FddContractManage({ navigation }: ScreenProps<'FddContractManage'>) {
  const visitor = useVisitor();
  const page = useRef<WebPageHandle>(null);
  // The filter is part of the page, so the button in the header can only ask for it by a message.
  // Without a mounted page the press does nothing.
  const onFilter = () => page.current?.postMessage(JSON.stringify({ type: 'filter' }));
  useHeader({ headerRight: () => <BarButton title="筛选" icon="icons.ico_filter" onPress={onFilter} /> });
  const handleMessage = ({ type, ContractId }: PageMessage) => {
    // Compared with null, so that a contract with the id 0 still opens.
    if (type === 'to-detail' && ContractId != null) navigation.navigate('FddContractDetail', { data: ContractId });
  };
  return <MicroAppView ref={page} url={microAppPage(contractList(visitor))} onMessage={handleMessage} />;
}

export function FddContractDetail({ params }: ScreenProps<'FddContractDetail'>) {
  const visitor = useVisitor();
  return <MicroAppView url={microAppPage(contractDetail(params.data, visitor))} />;
}

/** The items of one topic. */
export function NewSubjectList({ navigation, params }: ScreenProps<'NewSubjectList'>) {
  const userInfo = useSelector((state: RootState) => state.user.userInfo);
  const handleMessage = ({ type, path, infoType }: PageMessage) => {
    // Without the check for a path, the item's address would become "undefined/0".
    if (type === 'nav-to' && path) navigation.navigate('NewDetail', { path: `${path}/0`, infoType });
    if (type === 'nav-back') navigation.goBack();
  };
  return <MicroAppView url={microAppLogin(userInfo, params.path)} onMessage={handleMessage} />;
}
