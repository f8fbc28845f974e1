import { CommonActions, StackActions, type NavigationAction } from '@react-navigation/native';

/** Where the search was opened: its scope, and the names for analytics. */
export interface SearchContext {
  moduleType?: string;
  referrerPage?: string;
  eventPageType?: string;
  eventScreenName?: string;
  eventPageId?: string;
  eventCategory?: string;
  pellioCategory?: string;
  /** The initial search text. */
  text?: string;
  search?: string;
  title?: string;
  name?: string;
}

const SCREEN = 'GlobalSearchView';

/** Opens a new global search, or goes back to the search from which the calling screen was opened. */
export const globalSearchNavigation = (
  isNew: boolean,
  context: SearchContext,
  navigation: { dispatch: (action: NavigationAction) => void },
) =>
  navigation.dispatch(
    isNew ? StackActions.push(SCREEN, context) : CommonActions.navigate(SCREEN, context, { pop: true }),
  );
