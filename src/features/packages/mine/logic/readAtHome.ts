/*
 * Reads two sources as named parts, so that if one is missing the message can name it. Without a
 * patient the clinic part is an empty list and not a missing one.
 */
import { getLocalizedText } from '@/base/texts/text';
import { readParts, type Parts } from '@/server/network/readParts';
import type { BookedPackageSummary } from '../../data/types';
import { isAtHome, readBought } from './readBought';
import { readCarePackages, type CarePackage } from './readCarePackages';

type AtHome = CarePackage | BookedPackageSummary;

interface Wanted {
  userId: string;
  patientId?: string;
  lat: string;
  long: string;
}

/**
 * toCarePackage sets `address` even when none is known, so the key alone decides. A
 * BookedPackageSummary must not get a field of that name.
 */
export const isCare = (booked: AtHome): booked is CarePackage => 'address' in booked;

/** What is done at home: that of our clinics, and care at home. `last` is what was read before. */
export const readAtHome = ({ patientId, ...wanted }: Wanted, last?: Parts<AtHome>) =>
  readParts<AtHome>(
    {
      clinics: patientId
        ? readBought(patientId).then(bought => bought.filter(isAtHome))
        : Promise.resolve([]),
      care: readCarePackages(wanted),
    },
    last,
    ([missing]) =>
      getLocalizedText(missing === 'clinics' ? 'MyPackage.clinicsUnread' : 'MyPackage.careUnread'),
  );
