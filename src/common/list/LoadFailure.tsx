/*
 * Centers the empty-list picture where the data would be, with the failure text and the retry line
 * under it. An empty `message` gets the default text just as a missing one does, because of `||`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { space, tone } from '@/common/theme';
import { EmptyPicture } from './EmptyView';
import { FailedFooter } from './footers';

/** Shown in place of data that failed to load, with a button to retry. */
export const LoadFailure = ({ message, onRetry }: { message?: string; onRetry: () => void }) => (
  <View style={styles.place}>
    <EmptyPicture>
      <Text style={styles.message}>{message || '加载失败'}</Text>
      <FailedFooter onPress={() => onRetry()} />
    </EmptyPicture>
  </View>
);

/**
 * Grows with its container, and keeps 240 points where nothing gives it a height.
 */
const styles = StyleSheet.create({
  place: { flexGrow: 1, minHeight: 240, alignItems: 'center', justifyContent: 'center' },
  message: { marginBottom: space.s, fontSize: 14, color: tone.placeholder, textAlign: 'center' },
});
