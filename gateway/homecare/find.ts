import type { LocalizedText } from '../refusals.ts';
import { search, type TextMatcher } from '../search.ts';
import { homecareServices, type HomecareService } from '../seed/homecare/services.ts';
import { groupOf } from './catalogue.ts';

/** All names of a service or of a group of services. */
export const namesOf = ({ name, searchTerms = '' }: { name: LocalizedText; searchTerms?: string }) => [
  name.en,
  name.ar,
  searchTerms,
];

/** The services that match by their own name or by that of their group. Matches by their own name come first. */
export function findMatchingServices(matches: TextMatcher) {
  const isNameMatching = (service: HomecareService) => matches(...namesOf(service));
  return homecareServices
    .filter(service => matches(...[service, groupOf(service)].flatMap(namesOf)))
    .toSorted((first, second) => Number(isNameMatching(second)) - Number(isNameMatching(first)));
}

export const findCare = (searchText: string) =>
  search(searchText, matches => ({ services: findMatchingServices(matches) })).services;
