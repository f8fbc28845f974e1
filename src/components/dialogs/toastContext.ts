import { createContext, type ReactNode } from 'react';

/** The current toast. It is rendered inside the open window, since it would be covered below that window. */
export const ToastContext = createContext<ReactNode>(null);
