import { StatusBar } from 'expo-status-bar';
import { Overlay } from '@/common/dialog';
import { WebPage } from '@/common/web/WebPage';
import { PageFrame } from './PageFrame';

/** The web page that the advertisement links to. Only its back arrow closes it. */
export const AdvertisementPage = ({ address, onClose }: { address: string; onClose: () => void }) => (
  <Overlay from="full" label="广告" tapOutside={false}>
    {/* The advertisement may still be behind it, with a light one. */}
    <StatusBar style="dark" />
    <PageFrame arrow onClose={onClose}>
      <WebPage url={address} />
    </PageFrame>
  </Overlay>
);
