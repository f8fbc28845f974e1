import type { Words } from '../refusals.ts';
import { search, type Fits } from '../search.ts';
import { homecareServices } from '../seed/homecare/services.ts';
import { groupOf } from './catalogue.ts';

/** All that people call a service, or a group of them. */
export const calledAs = ({ name, also = '' }: { name: Words; also?: string }) => [name.en, name.ar, also];

/** The services whose name, or that of their group, fits. */
export const servicesThat = (fits: Fits) =>
  homecareServices.filter(service => fits(...[service, groupOf(service)].flatMap(calledAs)));

export const findCare = (typed: string) => search(typed, fits => ({ services: servicesThat(fits) })).services;
