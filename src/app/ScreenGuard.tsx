import { Component, type ReactNode } from 'react';
import { UnavailableScreen } from '@/common/plainScreens';
import { handleError } from './start/handleError';

interface Props {
  children: ReactNode;
  /** Called when the user leaves the failed screen, before `children` are rendered again. */
  onLeave?: () => void;
  /** Offered instead if leaving didn't help: drops the saved state. */
  onReset?: () => Promise<void>;
}

/** An error boundary: a render error only replaces this screen, not the whole app. */
export class ScreenGuard extends Component<Props, { broken: boolean }> {
  state = { broken: false };
  wasLeft = false;
  static getDerivedStateFromError = () => ({ broken: true });

  componentDidCatch(error: unknown) {
    handleError(error);
  }

  render() {
    if (!this.state.broken) return this.props.children;
    const { onLeave, onReset } = this.props;
    if (onReset && this.wasLeft) {
      const reset = () => onReset().then(() => this.setState({ broken: false }));
      return <UnavailableScreen reason="stuck" onPress={reset} />;
    }
    const leave = () => {
      this.wasLeft = true;
      onLeave?.();
      this.setState({ broken: false });
    };
    return <UnavailableScreen reason="broken" onPress={leave} />;
  }
}
