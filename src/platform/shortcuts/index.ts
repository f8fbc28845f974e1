import * as QuickActions from 'expo-quick-actions';
import type { Shortcuts } from './types';

export const shortcuts: Shortcuts = {
  isSupported: () => QuickActions.isSupported(),
  set: items => QuickActions.setItems(items.map(({ link, ...item }) => ({ ...item, params: { link } }))),
};
