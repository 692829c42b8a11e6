import { useRef } from 'react';
import { loginCheck, loginCheckOff, userChangePassword } from '@/core/actions/user';
import { call, run } from '@/core/operation';
import type { Outcome } from '@/core/reply';

interface Words {
  /** Said if the server refuses without a message. */
  failed: string;
  /** Added to the message if the new password may be valid all the same. */
  unsure: string;
}

/**
 * Changes the password of this account. When a response is lost, the password may have been changed, and the server then
 * refuses the old one in the next attempt. So a login with the new password shows whether it is valid.
 */
export function usePasswordChange(account: string, { failed, unsure }: Words) {
  const mayBeChanged = useRef(false);
  return async (passwords: Parameters<typeof userChangePassword>[0]): Promise<Outcome> => {
    const reply = await call(userChangePassword(passwords), failed);
    if (reply.unanswered) mayBeChanged.current = true;
    const isChanged = reply.ok || (mayBeChanged.current && (await call(loginCheck(account, passwords.password))).ok);
    // Deletes the token of that login, or of the one before a forced change.
    if (isChanged) run(loginCheckOff());
    if (isChanged || !mayBeChanged.current) return { ...reply, ok: isChanged };
    return { ...reply, message: `${reply.message}\n${unsure}`, repeatable: true };
  };
}
