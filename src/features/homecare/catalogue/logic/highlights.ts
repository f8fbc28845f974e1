import { dateFormatInSpace } from '@/base/helpers/dates';
import { timeConvert } from '../../logic/careSlots';
import { consentAvailableOrNot, DATATYPE, RxAvailableOrNot } from '@/base/helpers/homecareNeeds';
import type { TextKey } from '@/base/texts/text';
import type { HomecareDetails } from '../../data/services';

type Translate = (key: TextKey) => string;

export const isPackage = ({ dataType }: Pick<HomecareDetails, 'dataType'>) =>
  dataType?.toLowerCase() === DATATYPE.PACKAGES;

/** The papers without which nobody can come. */
function documentsFor(service: HomecareDetails): TextKey | undefined {
  const [needsPrescription, needsConsent] = [RxAvailableOrNot(service), consentAvailableOrNot(service)];
  if (needsPrescription && needsConsent) return 'Services.prescriptionConsentform';
  if (needsPrescription) return 'Services.prescriptionForm';
  return needsConsent ? 'Services.consentForm' : undefined;
}

/** What there is to know at a glance, as far as it is known. */
export function highlightsOf(service: HomecareDetails, t: Translate) {
  const { serviceTime, prerequisites, resources = [], expirydate } = service;
  const documents = documentsFor(service);
  const people = resources.map(({ name }) => name).filter(Boolean);
  const rows: [title: TextKey, text: string | false | undefined][] = [
    ['Services.serviceDuration', !!serviceTime && timeConvert(serviceTime).trim()],
    ['Services.servicePrerequisites', prerequisites],
    ['Services.healthcareProvider', people.join(' · ')],
    ['Services.requiredDocuments', documents && t(documents)],
    ['Services.offerTime', isPackage(service) && !!expirydate && dateFormatInSpace(expirydate)],
  ];
  return rows.flatMap(([title, text]) => (text ? [{ title: t(title), text }] : []));
}
