import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { EditorFrameProps } from './editorPage';

/** Scripts run in this frame, so it must not have access to the app: never add "allow-same-origin". */
const sandbox = 'allow-scripts';

export function EditorFrame({ page, name, height, onMessage, ref }: EditorFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(ref, () => ({ run: (command) => frame.current?.contentWindow?.postMessage(command, '*') }));
  const hear = useEffectEvent(({ source, data }: MessageEvent) => {
    if (source === frame.current?.contentWindow && typeof data === 'string') onMessage(data);
  });
  useEffect(() => {
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, []);
  return (
    <iframe ref={frame} title={name} sandbox={sandbox} srcDoc={page} style={{ border: 0, width: '100%', height }} />
  );
}
