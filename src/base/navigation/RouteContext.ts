import { createContext } from 'react';

interface RouteValues {
  /** The module code of the business line in view. */
  selectedBusinessUnit: string;
  changeBusinessUnit: (moduleCode: string) => void;
  /** The offers tab as the remote configuration describes it; null without one. */
  offersTab: Record<string, unknown> | null;
}

/** What the root navigation tells all screens. */
export const RouteContext = createContext<RouteValues>({
  selectedBusinessUnit: '',
  changeBusinessUnit: () => {},
  offersTab: null,
});
