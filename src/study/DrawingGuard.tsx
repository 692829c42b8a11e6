import { Component, type ReactNode } from 'react';
import { EmptyView } from '@/common/list';
import { call } from '@/core/operation';
import { reportDrawingFailure } from './operations';

/**
 * An error boundary that keeps the header usable when the content fails to render, and reports the error to the server.
 */
export class DrawingGuard extends Component<{ children: ReactNode }, { broken: boolean }> {
  state = { broken: false };
  static getDerivedStateFromError = () => ({ broken: true });

  componentDidCatch(error: Error) {
    // An error's properties aren't enumerable, so without their names the JSON would be "{}".
    call(reportDrawingFailure(JSON.stringify(error, Object.getOwnPropertyNames(error))));
  }

  render() {
    if (!this.state.broken) return this.props.children;
    return <EmptyView first_title="与您的系统版本存在兼容性问题，" second_title="我们会尽快进行修复。" inList />;
  }
}
