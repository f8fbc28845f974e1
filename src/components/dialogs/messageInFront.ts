import { createContext, type ReactNode } from 'react';

/** Toasts are drawn inside an open window: under it they would hardly be seen. */
export const MessageInFront = createContext<ReactNode>(null);
