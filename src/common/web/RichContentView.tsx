import { StyleSheet, View } from 'react-native';
import { type HtmlLook, HtmlRenderer } from './HtmlRenderer';
import { WebPage } from './WebPage';

interface Props extends HtmlLook {
  /** The URL of a web page. Overrides `html`. */
  url?: string;
  /** An HTML fragment from a record. */
  html?: string;
  /** Called for a tap on a picture in the fragment. */
  callback?: (address: string) => void;
}

/** The content of an article, course or leaflet: a web page or an HTML fragment. */
export function RichContentView({ url, html, callback, ...look }: Props) {
  if (url) return <WebPage url={url} />;
  if (!html) return null;
  return (
    <View style={styles.fragment}>
      <HtmlRenderer {...look} rawHtml={html} _previmg={callback} />
    </View>
  );
}

const styles = StyleSheet.create({ fragment: { paddingBottom: 18 } });
