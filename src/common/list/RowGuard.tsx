import { Component, type ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { space, tone } from '@/common/theme';
import { reportError } from '@/core/actions/common';

interface Props {
  row: unknown;
  children: ReactNode;
}

/** An error boundary for each row: a record that can't be rendered is reported, and the others stay usable. */
export class RowGuard extends Component<Props, { row?: unknown; broken?: boolean }> {
  state = { row: this.props.row, broken: false };
  static getDerivedStateFromError = () => ({ broken: true });
  static getDerivedStateFromProps = ({ row }: Props, last: { row?: unknown }) =>
    Object.is(row, last.row) ? null : { row, broken: false };

  componentDidCatch(error: Error) {
    reportError(String(error.stack ?? error));
  }

  render() {
    return this.state.broken ? <Text style={styles.text}>这条记录无法显示</Text> : this.props.children;
  }
}

const styles = StyleSheet.create({
  text: { padding: space.l, fontSize: 14, color: tone.placeholder, textAlign: 'center' },
});
