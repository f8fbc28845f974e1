import type { Words } from '../refusals.ts';
import { search, type Fits } from '../search.ts';
import { homecareServices, type HomecareService } from '../seed/homecare/services.ts';
import { groupOf } from './catalogue.ts';

/** All that people call a service, or a group of them. */
export const calledAs = ({ name, also = '' }: { name: Words; also?: string }) => [name.en, name.ar, also];

/** The services whose name, or that of their group, fits. Those that are called so themselves come first. */
export function servicesThat(fits: Fits) {
  const isCalledSo = (service: HomecareService) => fits(...calledAs(service));
  return homecareServices
    .filter(service => fits(...[service, groupOf(service)].flatMap(calledAs)))
    .toSorted((one, other) => Number(isCalledSo(other)) - Number(isCalledSo(one)));
}

export const findCare = (typed: string) => search(typed, fits => ({ services: servicesThat(fits) })).services;
