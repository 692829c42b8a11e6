import { Toast } from '@/common/dialog';

/** A short message that leaves the screen usable: what it asks for can be done at once. */
export const tell = (text: string, seconds = 3) => Toast.info(text, { seconds });
