import { StyleSheet, type TextStyle, View } from 'react-native';
import { HtmlRenderer } from './HtmlRenderer';
import { WebPage } from './WebPage';

interface Props {
  /** A web page; it comes before `html`. */
  url?: string;
  /** An HTML fragment of a record. */
  html?: string;
  /** A picture of the fragment was tapped. */
  callback?: (address: string) => void;
  externalStyleSheet?: Record<string, TextStyle>;
}

/** The content of an article, a course or a leaflet: a page of its own or a fragment. */
export function RichContentView({ url, html, callback, externalStyleSheet }: Props) {
  if (url) return <WebPage url={url} />;
  if (!html) return null;
  return (
    <View style={styles.fragment}>
      <HtmlRenderer rawHtml={html} _previmg={callback} externalStyleSheet={externalStyleSheet} />
    </View>
  );
}

const styles = StyleSheet.create({ fragment: { paddingBottom: 18 } });
