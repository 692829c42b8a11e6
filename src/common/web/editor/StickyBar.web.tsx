import { View } from 'react-native';
import type { StickyBarProps } from './StickyBar';

export const StickyBar = ({ bar, children }: StickyBarProps) => (
  <View>
    <div style={{ position: 'sticky', top: 0, zIndex: 1 }}>{bar}</div>
    {children}
  </View>
);
