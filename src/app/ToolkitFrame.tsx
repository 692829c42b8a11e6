import LocaleProvider from '@ant-design/react-native/lib/locale-provider';
import Portal from '@ant-design/react-native/lib/portal';
import { ThemeProvider } from '@ant-design/react-native/lib/style';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { toolkitTheme } from '@/common/theme';
import { chooseLocale } from '@/core/text/locale';

/** What the toolkit's controls need around them: its texts in our language, our colours, and a place for its sheets. */
export function ToolkitFrame({ children }: { children: ReactNode }) {
  return (
    <LocaleProvider locale={chooseLocale()}>
      <ThemeProvider value={toolkitTheme}>
        <Portal.Host {...{ style: styles.frame }}>{children}</Portal.Host>
      </ThemeProvider>
    </LocaleProvider>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
