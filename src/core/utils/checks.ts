/** Whether a value reads as a number; an empty or blank one doesn't. */
export const isRealNum = (x: unknown): boolean => String(x ?? '').trim() !== '' && !Number.isNaN(Number(x));

/** A positive whole number as typed. */
export const isValidInteger = (text: string): boolean => /^\+?[1-9]\d*$/.test(text);

const MOBILE: Record<string, RegExp> = {
  86: /^1[3-9]\d{9}$/,
  // area code and number; the number's second and third digits are never both 1
  1: /^(\+?1)?[2-9]\d{2}[2-9](?!11)\d{6}$/,
};

export const isValidMobile = (text: string, country: number | string = 86): boolean =>
  MOBILE[country]?.test(text) ?? false;

export const isValidEmail = (text: string): boolean => /^[\w-]+@[\w-]+(\.[\w-]+)+$/.test(text);
