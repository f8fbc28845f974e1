import { BaseNavigationContainer, type NavigationContainer as Native } from '@react-navigation/native';

/** The library's container for browsers would add code for URLs and page titles, which this app doesn't use. */
export const NavigationContainer = BaseNavigationContainer as typeof Native;
