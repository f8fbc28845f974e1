import { BaseNavigationContainer, type NavigationContainer as Native } from '@react-navigation/native';

/** The library's own for browsers would bring along what writes addresses and titles of pages. We have none. */
export const NavigationContainer = BaseNavigationContainer as typeof Native;
