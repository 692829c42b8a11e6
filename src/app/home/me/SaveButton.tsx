import { BarButton } from '@/common/header';
import { QKI18n } from '@/core/text';

/** In the top bar; asleep while a save runs. */
export const SaveButton = ({ saving, onPress }: { saving: boolean; onPress: () => void }) => (
  <BarButton title={QKI18n.get('保存')} disabled={saving} onPress={onPress} />
);
