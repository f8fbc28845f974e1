import { createContext, type ReactNode } from 'react';

/** What is told to somebody while a window is open stands in the window: under it they would hardly see it. */
export const MessageInFront = createContext<ReactNode>(null);
