import type { ComponentType } from 'react';

/** The pages of the gallery, each loaded when it is opened. A group of components adds its line here. */
export const sections: Record<string, () => Promise<{ default: ComponentType }>> = {
  Fields: () => import('./sections/Fields'),
  Sheets: () => import('./sections/Sheets'),
  Cards: () => import('./sections/Cards'),
  Choices: () => import('./sections/Choices'),
  Html: () => import('./sections/Html'),
  Media: () => import('./sections/Media'),
  Places: () => import('./sections/Places'),
  Status: () => import('./sections/Status'),
  Waiting: () => import('./sections/Waiting'),
  Buttons: () => import('./sections/Buttons'),
  Headers: () => import('./sections/Headers'),
  Dialogs: () => import('./sections/Dialogs'),
  Search: () => import('./sections/Search'),
  Codes: () => import('./sections/Codes'),
  Screens: () => import('./sections/Screens'),
};
