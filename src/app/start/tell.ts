import { Toast } from '@/common/dialog';

/** A toast that doesn't block the screen, so that the user can react at once. */
export const tell = (text: string, seconds = 3) => Toast.info(text, { seconds });
