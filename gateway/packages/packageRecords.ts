/*
 * Works out the prices of health packages and shapes packages and clinics for the answers.
 * `amountOf` calculates in minor units what a booking costs; the records give prices in whole
 * currency units. `detailRecord` extends `packageRecord`, so lists and detail pages agree on the
 * shared fields. Nothing here changes the state.
 */
import { describeDistance, distanceTo } from '../doctors/find.ts';
import { getPointsFor } from '../pharmacy/records.ts';
import type { Call } from '../routers.ts';
import { clinics, type Clinic } from '../seed/doctors/clinics.ts';
import { contentsOf, packageAdvice } from '../seed/packageContents.ts';
import { packageOffers, type HealthPackage } from '../seed/packages.ts';

const DAY = 24 * 60 * 60_000;

/** The discount for payments in the app, in percent. */
const ONLINE_DISCOUNT = 10;

export const HOSPITAL_SYSTEM = 'Tavrin';

/**
 * The days count from the present time: with 3 days, a call on 24 December at 06:00 gives 27
 * December at 06:00. Packages without an entry have no expiry date.
 */
export function expiryOf({ id }: HealthPackage, now: number) {
  const days = packageOffers[id];
  return days && new Date(now + days * DAY).toISOString();
}

/** Packages of the hospital have different prices at its facilities. */
const priceAt = ({ price, isAtHospital }: HealthPackage, facilityId?: string) =>
  isAtHospital && facilityId === 'MOH-201' ? price + 150 : price;

/** The price in minor units. Payments in the app get a discount, except for packages of the hospital. */
export function amountOf(offer: HealthPackage, facilityId: string | undefined, isPaidOnline: boolean) {
  // Rounds to whole minor units first, then rounds the discount, so the result is always a whole
  // number. A price of 333.33 becomes 33,333; the discount of 3,333.3 is rounded to 3,333, which
  // leaves 30,000.
  const fullAmount = Math.round(priceAt(offer, facilityId) * 100);
  return isPaidOnline && !offer.isAtHospital
    ? fullAmount - Math.round((fullAmount * ONLINE_DISCOUNT) / 100)
    : fullAmount;
}

/**
 * A hospital package with a price of 1,000 costs 1,150 at MOH-201, and `onlineAmount` is the same
 * because the discount is 0. Without a facility, the basic price is used, as in `packageRecord`.
 */
export const priceRecord = ({ now }: Call, offer: HealthPackage, facilityId?: string) => ({
  packageId: offer.id,
  amount: priceAt(offer, facilityId),
  onlineAmount: amountOf(offer, facilityId, true) / 100,
  onlineDiscountPercentage: offer.isAtHospital ? 0 : ONLINE_DISCOUNT,
  packageExpiryDate: expiryOf(offer, now),
  isPellioExclusive: offer.isExclusive,
  isHomeSampleCollectionAllowed: offer.isAtHome,
});

/** A package, as in lists. */
export const packageRecord = (call: Call, offer: HealthPackage) => ({
  packageId: offer.id,
  name: call.translate(offer.name),
  imageMobile: `${call.url.origin}/static/tiles/${offer.picture}.svg`,
  packageContentSize: offer.services,
  netPrice: offer.price,
  savedAmount: offer.discount,
  packageExpiryDate: expiryOf(offer, call.now),
  isPellioExclusive: offer.isExclusive,
  isHomeSampleCollectionAllowed: offer.isAtHome,
  hisSystemName: offer.isAtHospital ? HOSPITAL_SYSTEM : 'Pellio',
  isActive: !offer.isWithdrawn,
  securePoints: getPointsFor(call, offer.price),
});

/**
 * The advice for all packages comes first, followed by the advice for a visit at home or at the
 * clinic, depending on the package and not on a booking.
 */
export function detailRecord(call: Call, offer: HealthPackage) {
  const advice = [...packageAdvice.all, offer.isAtHome ? packageAdvice.home : packageAdvice.clinic];
  return {
    ...packageRecord(call, offer),
    packageContents: contentsOf(offer.contents, offer.services).map(name => ({
      services: call.translate(name),
    })),
    packageInstruction: advice.map(text => ({ termsAndConditionsText: call.translate(text) })),
  };
}

/** The clinics that offer a package: packages of the hospital only at hospitals, all others everywhere. */
export const clinicsFor = ({ isAtHospital }: HealthPackage, country: Clinic['country']) =>
  clinics.filter(clinic => clinic.country === country && (!isAtHospital || clinic.kind === 'Hospital'));

/**
 * Compares with undefined rather than testing for a falsy value, so a distance of 0 still gets its
 * text. If no distance is known, the text is left blank and `distanceInKm` is missing from the
 * JSON.
 */
export function clinicRecord({ translate, url, query }: Call, clinic: Clinic) {
  const distance = distanceTo(clinic, query.lat, query.long);
  return {
    id: clinic.id,
    facilityId: clinic.facilityId,
    name: translate(clinic.name),
    distance: distance === undefined ? '' : translate(describeDistance(distance)),
    distanceInKm: distance,
    facilityImageMobile: [`${url.origin}/static/clinics/${clinic.id}.svg`],
    latLong: `${clinic.latitude},${clinic.longitude}`,
    contact: clinic.phone,
  };
}
