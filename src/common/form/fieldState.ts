import { createContext } from 'react';

/** What a field's control tells screen readers of the frame around it. */
export const FieldState = createContext<{ title?: string; required?: boolean; message?: string }>({});
