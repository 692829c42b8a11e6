import { type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { type ToastFunctions, toastFunctions } from './Toast';

/** A toast that disappears when its screen closes: `<QKToast ref={Toast} />`, then `Toast.current.info(text)`. */
export function QKToast({ ref }: { ref?: Ref<ToastFunctions> }) {
  const [own] = useState(toastFunctions);
  useImperativeHandle(ref, () => own, [own]);
  useEffect(() => own.hide, [own]);
  return null;
}
