import { StyleSheet, View } from 'react-native';
import { type HtmlLook, HtmlRenderer } from './HtmlRenderer';
import { WebPage } from './WebPage';

interface Props extends HtmlLook {
  /** A web page; it comes before `html`. */
  url?: string;
  /** An HTML fragment of a record. */
  html?: string;
  /** A picture of the fragment was tapped. */
  callback?: (address: string) => void;
}

/** The content of an article, a course or a leaflet: a page of its own or a fragment. */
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
