/*
 * Works out prices and builds the records of health packages and of the houses that offer them.
 * One rule runs through it: a package of the hospital can cost more in one of its houses and has
 * no online discount, while any other package costs the same everywhere and less online. Prices
 * are in major units and become minor units only while the discount is calculated.
 */
import { pointsFor } from '../pharmacy/records.ts';
import { awayText, distanceTo } from '../doctors/find.ts';
import type { Call } from '../doors.ts';
import { clinics, type Clinic } from '../seed/doctors/clinics.ts';
import { contentsOf, packageAdvice } from '../seed/packageContents.ts';
import { packageOffers, type HealthPackage } from '../seed/packages.ts';

const DAY = 24 * 60 * 60_000;

/** How many percent less it costs to pay in the application. */
const ONLINE_DISCOUNT = 10;

export const HOSPITAL_SYSTEM = 'Tavrin';

/**
 * Counts the days from `now`, so the date moves on with each request. A package without an entry
 * in `packageOffers` has no expiry date.
 */
export function expiryOf({ id }: HealthPackage, now: number) {
  const days = packageOffers[id];
  return days && new Date(now + days * DAY).toISOString();
}

/** The hospital has a price of its own in each of its houses. */
const priceAt = ({ price, isAtHospital }: HealthPackage, facilityId?: string) =>
  isAtHospital && facilityId === 'MOH-201' ? price + 150 : price;

/** In minor units. Paying online costs less, except at the hospital. */
export function amountOf(offer: HealthPackage, facilityId: string | undefined, isOnline: boolean) {
  // The supplement of a house is added before the conversion. A hospital package of 250 costs
  // 40000 at "MOH-201", online too; any other package of 250 costs 25000, or 22500 online.
  const whole = Math.round(priceAt(offer, facilityId) * 100);
  return isOnline && !offer.isAtHospital ? whole - Math.round((whole * ONLINE_DISCOUNT) / 100) : whole;
}

/**
 * The price at one facility. Without a facility it is the base price, and the percentage is 0
 * where `amountOf` gives no discount, so the two must change together.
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

/** A package as lists have it. */
export const packageRecord = (call: Call, offer: HealthPackage) => ({
  packageId: offer.id,
  name: call.say(offer.name),
  imageMobile: `${call.url.origin}/static/tiles/${offer.picture}.svg`,
  packageContentSize: offer.services,
  netPrice: offer.price,
  savedAmount: offer.discount,
  packageExpiryDate: expiryOf(offer, call.now),
  isPellioExclusive: offer.isExclusive,
  isHomeSampleCollectionAllowed: offer.isAtHome,
  hisSystemName: offer.isAtHospital ? HOSPITAL_SYSTEM : 'Pellio',
  isActive: !offer.isWithdrawn,
  securePoints: pointsFor(call, offer.price),
});

export function detailRecord(call: Call, offer: HealthPackage) {
  // General advice comes first, then the advice for one place: a package that can be had at home
  // gets only the advice for home.
  const advice = [...packageAdvice.all, offer.isAtHome ? packageAdvice.home : packageAdvice.clinic];
  return {
    ...packageRecord(call, offer),
    packageContents: contentsOf(offer.contents, offer.services).map(name => ({ services: call.say(name) })),
    packageInstruction: advice.map(text => ({ termsAndConditionsText: call.say(text) })),
  };
}

/** Where a package can be had: a hospital's at the hospitals, all others everywhere. */
export const housesFor = ({ isAtHospital }: HealthPackage, country: Clinic['country']) =>
  clinics.filter(clinic => clinic.country === country && (!isAtHospital || clinic.kind === 'Hospital'));

export function houseRecord({ say, url, query }: Call, clinic: Clinic) {
  // An unknown distance gives an empty text but leaves `distanceInKm` undefined, so a distance of
  // 0 stays distinct from none.
  const distance = distanceTo(clinic, query.lat, query.long);
  return {
    id: clinic.id,
    facilityId: clinic.facilityId,
    name: say(clinic.name),
    distance: distance === undefined ? '' : say(awayText(distance)),
    distanceInKm: distance,
    facilityImageMobile: [`${url.origin}/static/clinics/${clinic.id}.svg`],
    latLong: `${clinic.latitude},${clinic.longitude}`,
    contact: clinic.phone,
  };
}
