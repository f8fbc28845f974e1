/** The library's own for browsers would bring along what writes addresses and titles of pages. We have none. */
export { BaseNavigationContainer as NavigationContainer } from '@react-navigation/native';
