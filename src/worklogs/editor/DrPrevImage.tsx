import { PhotoPreview } from '@/common/media/PhotoPreview';
import type { ScreenProps } from '@/common/navigation';

/** One picture of a log as a screen of its own. The editor lays the same preview over itself. */
export const DrPrevImage = ({ navigation, params }: ScreenProps<'drPrevImage'>) => (
  <PhotoPreview {...params} viewCallback={params.viewCallback ?? (() => navigation.goBack())} />
);
