import { dateFormatInSpace } from '@/base/helpers/dates';
import { isPackage } from '@/base/helpers/homecareNeeds';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import type { TextKey } from '@/base/texts/text';
import type { HomecareDetails } from '../../data/services';
import { timeConvert } from '../../logic/careSlots';
import { requiredDocumentsText } from '../../logic/requiredDocumentsText';

type Translate = (key: TextKey) => string;

/** The most important facts about a service, as far as they are known. */
export function highlightsOf(service: HomecareDetails, t: Translate) {
  const { serviceTime, prerequisites, resources = [], expirydate } = service;
  const documents = requiredDocumentsText([service]);
  const people = resources.map(({ name }) => name).filter(Boolean);
  const rows: [title: TextKey, text: string | false | undefined][] = [
    ['Services.serviceDuration', !!serviceTime && timeConvert(serviceTime).trim()],
    ['Services.servicePrerequisites', preventLineBreaks(prerequisites)],
    ['Services.healthcareProvider', preventLineBreaks(people.join(' · '))],
    ['Services.requiredDocuments', documents && t(documents)],
    ['Services.offerTime', isPackage(service) && !!expirydate && dateFormatInSpace(expirydate)],
  ];
  return rows.flatMap(([title, text]) => (text ? [{ title: t(title), text }] : []));
}
