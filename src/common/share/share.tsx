import type { ComponentProps } from 'react';
import { useSelector } from 'react-redux';
import { ask, Overlay } from '@/common/dialog';
import type { RootState } from '@/core/store';
import { AppShare, type ShareInfo } from './AppShare';

type SheetProps = Omit<ComponentProps<typeof AppShare>, 'userInfo'>;

function Sheet(props: SheetProps) {
  const userInfo = useSelector((state: RootState) => state.user.userInfo);
  return <AppShare {...props} userInfo={userInfo} />;
}

/** The share sheet as a component: it updates with the screen's item and closes with the screen. */
export const ShareSheet = (props: SheetProps) => (
  <Overlay label="分享" onClose={props.cancel}>
    <Sheet {...props} />
  </Overlay>
);

interface Options extends Omit<SheetProps, 'share_info' | 'cancel' | 'callback'> {
  /** Called after a successful share. The sheet stays open unless `close` is called. */
  callback?: (close: () => void) => void;
}

/**
 * Opens the share sheet and waits until it is closed. An item that a principal may pass on to a channel of the member
 * school also needs `infoID`, `isZB` and `navigation`.
 */
export const share = (info: ShareInfo, { callback, ...options }: Options = {}) =>
  ask<never>(
    (close) => (
      <Sheet {...options} share_info={info} cancel={() => close()} callback={() => callback?.(() => close())} />
    ),
    { label: '分享' },
  );
