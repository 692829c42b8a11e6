import type { TextField } from '@/common/record';
import { isValidMobile } from '@/core/utils/checks';

type WithMobile = { MobilePhone: string };

/** The mobile number in the form for a person with an account. */
export const mobileField: TextField<WithMobile> = {
  name: 'MobilePhone',
  label: '手机',
  max: 11,
  required: true,
  rule: (text) => isValidMobile(text),
  keyboard: 'phone-pad',
};

/** For a search, the beginning of a number is enough. */
export const searchedMobile: TextField<WithMobile> = {
  ...mobileField,
  hint: '请输入被搜索人的手机',
  required: false,
  rule: (text) => text.length > 5,
};
