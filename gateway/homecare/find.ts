import { search, type Fits } from '../search.ts';
import { homecareServices } from '../seed/homecare/services.ts';
import { groupOf } from './catalogue.ts';

/** The services whose name, or that of their group, fits. */
export const servicesThat = (fits: Fits) =>
  homecareServices.filter(service =>
    fits(...[service, groupOf(service)].flatMap(({ name }) => [name.en, name.ar])),
  );

export const findCare = (typed: string) => search(typed, fits => ({ services: servicesThat(fits) })).services;
