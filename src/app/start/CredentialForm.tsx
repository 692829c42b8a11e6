import type { ReactNode } from 'react';

/** Browsers offer to fill in and to keep passwords where fields stand in a form. Phones look at the fields alone. */
export const CredentialForm = ({ children }: { children: ReactNode }) => children;
