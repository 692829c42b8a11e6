import { Component, type ReactNode } from 'react';
import { UnavailableScreen } from './plainScreens';
import { tellOfError } from './start/tellOfError';

interface Props {
  children: ReactNode;
  /** What the way out does, before the screen is drawn anew. */
  onLeave?: () => void;
}

/** Keeps an error in drawing to the one screen: without it the whole app would be gone. */
export class ScreenGuard extends Component<Props, { broken: boolean }> {
  state = { broken: false };
  static getDerivedStateFromError = () => ({ broken: true });

  componentDidCatch(error: unknown) {
    tellOfError(error);
  }

  render() {
    if (!this.state.broken) return this.props.children;
    const leave = () => {
      this.props.onLeave?.();
      this.setState({ broken: false });
    };
    return <UnavailableScreen reason="broken" onPress={leave} />;
  }
}
