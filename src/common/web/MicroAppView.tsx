import { KeyboardAvoidingView, Platform, StyleSheet } from 'react-native';
import { type PageMessage, readPageMessage } from './microApp';
import type { WebPageProps } from './page';
import { WebPage } from './WebPage';

type Props = Omit<WebPageProps, 'onMessage' | 'noCache'> & { onMessage?: (message: PageMessage) => void };

/**
 * A page of the web micro-app, or of another site that works with this app. It is never cached, stores nothing for the
 * next login, and stays above the keyboard. Pass it `microAppPage(...)` or `microAppLogin(...)`.
 */
export const MicroAppView = ({ onMessage, incognito = true, ...page }: Props) => (
  <KeyboardAvoidingView style={styles.page} behavior={Platform.OS === 'ios' ? 'padding' : undefined}>
    <WebPage
      {...page}
      noCache
      incognito={incognito}
      onMessage={
        onMessage &&
        ((text) => {
          const message = readPageMessage(text);
          if (message) onMessage(message);
        })
      }
    />
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
