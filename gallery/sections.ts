import type { ComponentType } from 'react';

/** The pages of the gallery, one for each room of `src/common/components`, loaded when it is opened. */
export const sections: Record<string, () => Promise<{ default: ComponentType }>> = {
  Buttons: () => import('./sections/Buttons'),
  Cards: () => import('./sections/Cards'),
  Choices: () => import('./sections/Choices'),
  CodeEntry: () => import('./sections/CodeEntry'),
  Dialogs: () => import('./sections/Dialogs'),
  Fields: () => import('./sections/Fields'),
  Headers: () => import('./sections/Headers'),
  Html: () => import('./sections/Html'),
  Images: () => import('./sections/Images'),
  Loaders: () => import('./sections/Loaders'),
  Maps: () => import('./sections/Maps'),
  Media: () => import('./sections/Media'),
  Picking: () => import('./sections/Picking'),
  Screen: () => import('./sections/Screen'),
  Search: () => import('./sections/Search'),
  Sheets: () => import('./sections/Sheets'),
  Status: () => import('./sections/Status'),
  Visibility: () => import('./sections/Visibility'),
};
