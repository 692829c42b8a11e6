import { View } from 'react-native';
import { QKI18n } from '@/core/text';
import { LoadFailure } from './LoadFailure';
import { Outlines } from './Outlines';

/** Fills a page whose data is loading or failed to load. */
export const NotLoaded = ({ failed, onRetry }: { failed: boolean; onRetry: () => void }) => (
  <View style={{ flex: 1 }}>
    {failed ? <LoadFailure onRetry={onRetry} /> : <Outlines label={QKI18n.get('Loading')} />}
  </View>
);
