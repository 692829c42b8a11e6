import toolkitEn from '@ant-design/react-native/lib/locale-provider/en_US';
import toolkitZh from '@ant-design/react-native/lib/locale-provider/zh_CN';
import { en } from './en';
import { textLocale } from './index';
import { zh } from './zh';

const chinese = { ...toolkitZh, locale: 'zh', App: zh };
const english = { ...toolkitEn, locale: 'en', App: en };

/** The languages that the user can choose from. */
export const supportLocales = [chinese, english];

/** The texts of the screen toolkit's own controls, for its locale provider. */
export function chooseLocale() {
  const locale = textLocale();
  return !locale.includes('zh') && locale.includes('en') ? english : chinese;
}
