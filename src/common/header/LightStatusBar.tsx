import { StatusBar } from 'expo-status-bar';
import { useIsSeen } from '@/common/navigation';

/** Light clock and battery, for what is dark behind them. Everywhere else they are dark. */
export const LightStatusBar = () => useIsSeen() && <StatusBar style="light" />;
