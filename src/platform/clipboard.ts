import { setStringAsync } from 'expo-clipboard';

/** false when the device refused. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text);
