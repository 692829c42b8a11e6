import { Overlay } from '@/common/dialog';
import { WebPage } from '@/common/web/WebPage';
import { PageFrame } from './PageFrame';

/** The web page that the advertisement links to. Only its back arrow closes it. */
export const AdvertisementPage = ({ address, onClose }: { address: string; onClose: () => void }) => (
  <Overlay from="full" tapOutside={false}>
    <PageFrame arrow onClose={onClose}>
      <WebPage url={address} />
    </PageFrame>
  </Overlay>
);
