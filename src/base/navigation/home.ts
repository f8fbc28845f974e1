import { navigationRef } from './ref';

const home = { name: 'TabBar', params: { screen: 'Home' } } as const;

export const openHome = () => navigationRef.navigate(home.name, home.params, { pop: true });

/** The home, with nothing to go back to. */
export const resetToHome = () => navigationRef.reset({ index: 0, routes: [home] });

export const goBackOrHome = () => (navigationRef.canGoBack() ? navigationRef.goBack() : resetToHome());
