import { Component, type ReactNode } from 'react';
import { UnavailableScreen } from '@/common/plainScreens';
import { tellOfError } from './start/tellOfError';

interface Props {
  children: ReactNode;
  /** What the way out does, before the screen is drawn anew. */
  onLeave?: () => void;
  /** Offered as well when leaving didn't help: drops whatever the app has saved. */
  onReset?: () => Promise<void>;
}

/** Keeps an error in drawing to the one screen: without it the whole app would be gone. */
export class ScreenGuard extends Component<Props, { broken: boolean }> {
  state = { broken: false };
  wasLeft = false;
  static getDerivedStateFromError = () => ({ broken: true });

  componentDidCatch(error: unknown) {
    tellOfError(error);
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
