import { StatusBar } from 'expo-status-bar';
import { useIsSeen } from '@/common/navigation';

/** White text in the status bar, for screens with a dark top. Everywhere else the text is dark. */
export const LightStatusBar = () => useIsSeen() && <StatusBar style="light" />;
