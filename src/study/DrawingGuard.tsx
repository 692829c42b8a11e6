import { Component, type ReactNode } from 'react';
import { EmptyView } from '@/common/list';
import { call } from '@/core/operation';
import { reportDrawingFailure } from './operations';

/** Keeps the screen's bar working when what lies below it can't be drawn, and tells the server once. */
export class DrawingGuard extends Component<{ children: ReactNode }, { broken: boolean }> {
  state = { broken: false };
  static getDerivedStateFromError = () => ({ broken: true });

  componentDidCatch(error: Error) {
    // An error's own fields aren't enumerable: by itself it would read "{}".
    call(reportDrawingFailure(JSON.stringify(error, Object.getOwnPropertyNames(error))));
  }

  render() {
    if (!this.state.broken) return this.props.children;
    return <EmptyView first_title="与您的系统版本存在兼容性问题，" second_title="我们会尽快进行修复。" inList />;
  }
}
