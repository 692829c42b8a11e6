/*
 * Shows web sites inside the app, each under a bar drawn here. The finance site gets its whole
 * address from the route, while the others add route parameters to a base address from the
 * configuration. Messages from a page come back through a handler: a charity page can offer a
 * picture for saving, and the order dashboard can ask for a detail page, which opens as a screen
 * of its own.
 */
import { type ReactNode, useRef } from 'react';
import { Page } from '@/common/controls';
import { actionSheet, toastShort } from '@/common/dialog';
import { ScreenBar } from '@/common/header';
import { useBackKey, useSingleFlight } from '@/common/hooks';
import { askPermission } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { MicroAppView, type PageMessage, WebPage, type WebPageHandle } from '@/common/web';
import { env } from '@/core/config';
import { androidDownloadPic } from '@/core/downloads';
import { withoutQuery } from '@/core/utils/strings';
import { webAddress } from '@/platform/links';
import { staysOnSite } from './addresses';

/**
 * Without `onBack`, going back is left to ScreenBar.
 */
const Titled = ({ title, onBack, children }: { title?: string; onBack?: () => void; children: ReactNode }) => (
  <Page white bar={<ScreenBar title={title} onBack={onBack} />}>
    {children}
  </Page>
);

/** The finance site. Only here does the back button first go back within the site. */
export function XftPage({ navigation, params }: ScreenProps<'XftPage'>) {
  const page = useRef<WebPageHandle>(null);
  // The handle's `goBack` has to return something truthy when the site itself went back. If it
  // doesn't, or no page is mounted, the screen closes.
  const back = () => page.current?.goBack() || navigation.goBack();
  useBackKey(back);
  return (
    <Titled title="业财通" onBack={back}>
      <WebPage ref={page} url={params.url ?? ''} />
    </Titled>
  );
}

/** A page of the charity foundation. Its pictures can be saved. */
export function CharityPage({ params }: ScreenProps<'JiJinhuiInfo' | 'CharityProject' | 'MyDonation'>) {
  const [offerPicture] = useSingleFlight(async (address: string) => {
    // Index 0 is '保存到手机'; any other result ends here silently. Asking this first avoids a
    // permission request for a picture that nobody wants to save.
    if ((await actionSheet({ options: ['保存到手机', '取消'] })) !== 0) return;
    if (!(await askPermission('storage'))) return;
    const tell = ({ is_success }: { is_success: boolean }) => toastShort(is_success ? '保存成功' : '保存失败！');
    // An address that `webAddress` turns down is reported like a failed download.
    const picture = webAddress(withoutQuery(address));
    if (picture) await androidDownloadPic(picture, tell);
    else tell({ is_success: false });
  });
  const handleMessage = ({ type, url }: PageMessage) => {
    if (type === 'to-preview' && url) offerPicture(String(url));
  };
  return (
    <Titled title={params.title}>
      <MicroAppView url={env.jijinhuiH5Url + params.url} onMessage={handleMessage} />
    </Titled>
  );
}

export function OrderDashBoard({ navigation, params: { title, type, token, uid } }: ScreenProps<'OrderDashBoard'>) {
  const handleMessage = (message: PageMessage) => {
    const { path } = message;
    // The detail screen adds `path` to the dashboard's address, hence the check. `path` and
    // `title` come after the spread so that they win over the raw message; a missing title becomes
    // ''.
    if (message.type === 'view-data' && staysOnSite(path))
      navigation.navigate('OrderDashBoardDetail', { ...message, path, title: String(message.title ?? '') });
  };
  return (
    <Titled title={title}>
      <MicroAppView
        url={`${env.orderDashboard}?pageType=${type}&token=${token}&uid=${uid}`}
        onMessage={handleMessage}
      />
    </Titled>
  );
}

export const OrderDashBoardDetail = ({ params }: ScreenProps<'OrderDashBoardDetail'>) => (
  <Titled title={params.title}>
    <MicroAppView url={env.orderDashboard + params.path} />
  </Titled>
);
