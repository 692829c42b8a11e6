import { setStringAsync } from 'expo-clipboard';

/** Resolves to false if that failed. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text);
