import { CommonActions, StackActions, type NavigationAction } from '@react-navigation/native';

/** From where the search is opened: what it searches in, and the names its analytics carry. */
export interface SearchContext {
  moduleType?: string;
  referrerPage?: string;
  eventPageType?: string;
  eventScreenName?: string;
  eventPageId?: string;
  eventCategory?: string;
  pellioCategory?: string;
  /** The text to start with. */
  text?: string;
  search?: string;
  title?: string;
  name?: string;
}

const SCREEN = 'GlobalSearchView';

/** Opens the global search anew, or goes back to the one from which the calling screen was opened. */
export const globalSearchNavigation = (
  isNew: boolean,
  context: SearchContext,
  navigation: { dispatch: (action: NavigationAction) => void },
) =>
  navigation.dispatch(
    isNew ? StackActions.push(SCREEN, context) : CommonActions.navigate(SCREEN, context, { pop: true }),
  );
