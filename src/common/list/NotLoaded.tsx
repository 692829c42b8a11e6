import { StyleSheet, Text, View } from 'react-native';
import { pictureOf, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { EmptyPicture } from './EmptyView';
import { FailedFooter } from './footers';
import { Outlines } from './Outlines';

/** Fills a page whose one reply is on its way, or didn't come. */
export const NotLoaded = ({ failed, onRetry }: { failed: boolean; onRetry: () => void }) => (
  <View style={styles.page}>
    {failed ? (
      <EmptyPicture source={pictureOf('art.failed')}>
        <Text style={styles.text}>{QKI18n.get('加载失败')}</Text>
        <FailedFooter text={QKI18n.get('点击重新加载')} onPress={onRetry} />
      </EmptyPicture>
    ) : (
      <Outlines label={QKI18n.get('Loading')} />
    )}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, color: tone.placeholder },
});
