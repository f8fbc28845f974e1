import { createContext } from 'react';

interface RouteValues {
  /** The module code of the business line on the screen. */
  selectedBusinessUnit: string;
  changeBusinessUnit: (moduleCode: string) => void;
  /** The offers tab, as the remote configuration describes it; null if there is none. */
  offersTab: Record<string, unknown> | null;
}

/** Values that the root navigation provides for all screens. */
export const RouteContext = createContext<RouteValues>({
  selectedBusinessUnit: '',
  changeBusinessUnit: () => {},
  offersTab: null,
});
