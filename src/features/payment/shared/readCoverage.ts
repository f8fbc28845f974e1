import { DATE_FORMATTER } from '@/base/constants/app';
import { inUserLanguage } from '@/base/helpers/datesLibrary';
import type { Coverage } from '../data/insurance';
import { getExtension, type UrlOf } from '@/base/helpers/fhir';

/** Written as the insurer's name while the insurer of an Emirates ID isn't known. */
const UNNAMED = '-';

/** What an insurance card says, whichever of its fields are there. */
export function readCoverage({ policyHolder, subscriberId, period, extension }: Coverage) {
  const text = (url: UrlOf<'valueString'>) => getExtension(extension, url) ?? '';
  const flag = (url: UrlOf<'valueBoolean'>) => getExtension(extension, url) === true;
  const name = policyHolder?.display ?? '';
  return {
    /** The id with which the service changes the card. */
    cardId: text('qmxInsuranceId'),
    name: name === UNNAMED ? '' : name,
    isOfEmiratesId: name === UNNAMED,
    number: subscriberId?.value ?? '',
    expiry: period?.end ? inUserLanguage(period.end, DATE_FORMATTER.ddmmmmyyyy) : '',
    status: text('status'),
    isDefault: flag('defaultInsurance'),
    isCovered: flag('isInsuranceCovered'),
    offer: text('shieldSaver'),
    offerAddress: text('shieldSaverUrl'),
  };
}
