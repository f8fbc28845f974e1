/*
 * Maps the name of each page to a function that imports it. The gallery turns these functions into
 * lazy components, and uses the names both as its links and as the values of `page` in the URL. A
 * module listed here needs a component as its default export.
 */
import type { ComponentType } from 'react';

/** The pages of the gallery, one for each folder of `src/components`. Each is loaded when the user opens it. */
export const sections: Record<string, () => Promise<{ default: ComponentType }>> = {
  // The first entry is the page that opens when the URL names none, so the order matters.
  Addresses: () => import('./sections/Addresses'),
  Booking: () => import('./sections/Booking'),
  Buttons: () => import('./sections/Buttons'),
  Cards: () => import('./sections/Cards'),
  Carousel: () => import('./sections/Carousel'),
  Choices: () => import('./sections/Choices'),
  CodeEntry: () => import('./sections/CodeEntry'),
  Dialogs: () => import('./sections/Dialogs'),
  Fields: () => import('./sections/Fields'),
  Filters: () => import('./sections/Filters'),
  Headers: () => import('./sections/Headers'),
  Html: () => import('./sections/Html'),
  Images: () => import('./sections/Images'),
  Loaders: () => import('./sections/Loaders'),
  Maps: () => import('./sections/Maps'),
  Media: () => import('./sections/Media'),
  Money: () => import('./sections/Money'),
  Picking: () => import('./sections/Picking'),
  Ratings: () => import('./sections/Ratings'),
  Screen: () => import('./sections/Screen'),
  Search: () => import('./sections/Search'),
  Sheets: () => import('./sections/Sheets'),
  Status: () => import('./sections/Status'),
  Visibility: () => import('./sections/Visibility'),
};
