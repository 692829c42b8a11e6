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

const CLASSES = [/[A-Z]/, /[a-z]/, /\d/, /[!`~_.@#$%^&*?()]/];

/** The rule for new passwords: 8 characters of at least three of the four classes, and no other characters. */
export const isStrongPassword = (text: string): boolean =>
  /^[\w!`~.@#$%^&*?()]{8,}$/.test(text) && CLASSES.filter((one) => one.test(text)).length >= 3;
