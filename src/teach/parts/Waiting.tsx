import { StyleSheet, View } from 'react-native';
import { LoadFailure, Outlines } from '@/common/list';

/** Stands in for a lesson that isn't in the store yet. */
export const Waiting = ({ request }: { request?: { loading: boolean; reload: () => void } }) => (
  <View style={styles.page}>
    {request && !request.loading ? <LoadFailure onRetry={request.reload} /> : <Outlines label="加载中..." />}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
