import type { ReactNode } from 'react';

/** Only browsers need a form element, to offer saved passwords. */
export const CredentialForm = ({ children }: { children: ReactNode }) => children;
