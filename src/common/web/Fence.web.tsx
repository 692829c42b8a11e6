import { type ReactNode, useState } from 'react';
import { createPortal } from 'react-dom';

export const wholeFrame = { flex: 1, border: 0, width: '100%', height: '100%' };

/**
 * An iframe around another one, which prevents that one from leaving this app's origin by a link, script or redirect.
 * Messages that its page posts to its parent end here.
 */
export function Fence({ children }: { children: ReactNode }) {
  const [inside, setInside] = useState<HTMLElement>();
  const policy = `<meta http-equiv="Content-Security-Policy" content="frame-src ${window.location.origin}">`;
  return (
    <>
      <iframe
        title={window.location.origin}
        srcDoc={`<!doctype html>${policy}<body style="display:flex;height:100vh;margin:0">`}
        style={wholeFrame}
        onLoad={({ currentTarget }) => setInside(currentTarget.contentDocument?.body)}
      />
      {inside && createPortal(children, inside)}
    </>
  );
}
