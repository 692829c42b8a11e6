import { PhotoPreview } from '@/common/media/PhotoPreview';
import type { ScreenProps } from '@/common/navigation';

/** One picture of a log as a screen. The editor shows the same preview as an overlay. */
export const DrPrevImage = ({ navigation, params }: ScreenProps<'drPrevImage'>) => (
  <PhotoPreview {...params} viewCallback={params.viewCallback ?? (() => navigation.goBack())} />
);
