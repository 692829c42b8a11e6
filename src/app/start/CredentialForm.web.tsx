/*
 * Wraps the fields in a form element whose submit doesn't reload the page.
 */
import type { ReactNode } from 'react';

export const CredentialForm = ({ children }: { children: ReactNode }) => (
  <form style={{ display: 'flex', flexDirection: 'column' }} onSubmit={(event) => event.preventDefault()}>
    {children}
  </form>
);
