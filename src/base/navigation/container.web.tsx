import { BaseNavigationContainer, DefaultTheme } from '@react-navigation/native';
import type { NavigationContainer as Native } from '@react-navigation/native';
import type { ComponentProps } from 'react';

/** The library's own would bring along what writes addresses and titles of pages. The application has none. */
export const NavigationContainer = (({ direction, ...props }: ComponentProps<typeof Native>) => (
  <BaseNavigationContainer theme={DefaultTheme} {...props} />
)) as typeof Native;
