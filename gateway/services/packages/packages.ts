/*
 * Lets visitors browse health packages and lets patients book, list and cancel them. The visitor
 * routes pick packages from the seed by id, source or search word, cut them into pages where
 * needed and turn them into records for the app. Buying creates a booking first and then, unless
 * the patient pays at the clinic, a payment order that carries the booking's id. Cancelling uses
 * that same id to refund. Bookings are kept in `state.packageBookings`, and the account has to own
 * the patient whose bookings are listed.
 */
import { patientIdsOf } from '../../accounts.ts';
import type { Payment } from '../../bookings/createPaymentOrder.ts';
import { createPaymentOrder } from '../../bookings/createPaymentOrder.ts';
import { refund } from '../../bookings/payments.ts';
import {
  bookPackage,
  bookingRecord,
  getBooking,
  getOfferedPackage,
  onlineAmountFor,
  statusOf,
  summaryRecord,
} from '../../packages/bookings.ts';
import {
  detailRecord,
  clinicRecord,
  clinicsFor,
  packageRecord,
  priceRecord,
} from '../../packages/packageRecords.ts';
import { notYours, refuse } from '../../refusals.ts';
import { getBody, type PatientCall, type Service, type VisitorCall } from '../../routers.ts';
import { search } from '../../search.ts';
import { howPackagesWork } from '../../seed/packageContents.ts';
import { healthPackages, findPackage, packageSources } from '../../seed/packages.ts';
import { orderRecord } from '../payment/payments.ts';

/** The packages of a source that editors have composed, or the packages with these ids, separated by commas. */
const getPackages = (sourceOrIds = '') => {
  // The name of a source wins; any other text is read as a list of ids.
  const ids = packageSources[sourceOrIds] ?? sourceOrIds.split(',');
  // An id that finds nothing adds an empty array, which `flatMap` drops, so one unknown id does
  // not spoil the rest of the answer.
  return ids.flatMap(id => findPackage(id) ?? []);
};

/** Packages for the content of pages, which request the prices separately. */
const getContent = ({ query, translate, url }: VisitorCall) => ({
  data: {
    data: getPackages(query.id).map(({ id, name, picture, services, discount }) => ({
      id,
      packageName: translate(name),
      clinicPackageImages: { imageMobile: { url: `${url.origin}/static/tiles/${picture}.svg` } },
      servicesListed: Array.from({ length: services }, (_, index) => index + 1),
      amountSaved: discount,
    })),
  },
});

/** The packages of a category, which can be any word that people use for it. */
const findPackages = (category?: string) =>
  category
    ? search(category, matches => ({
        offers: healthPackages.filter(({ name, searchTerms }) => matches(name.en, name.ar, searchTerms)),
      })).offers
    : healthPackages;

/** One page of a list. The first page is 0. */
function getPageOf<Item>(items: readonly Item[], { query }: VisitorCall) {
  // A missing, zero or non-numeric size becomes 10. Page 2 with size 10 covers the indexes 20 to
  // 29, and a page past the end is empty.
  const pageSize = Number(query.pageSize) || 10;
  const from = (Number(query.pageNumber) || 0) * pageSize;
  return items.slice(from, from + pageSize);
}

/**
 * `totalSearchHits` counts the matches before paging, so the app can tell whether more pages
 * follow.
 */
function getList(call: VisitorCall) {
  const { category, isPellioExclusive } = call.query;
  // Only the text `true` narrows the list to exclusive packages; with any other value, exclusive
  // and ordinary ones both stay.
  const matches = findPackages(category).filter(
    ({ isExclusive }) => isPellioExclusive !== 'true' || isExclusive,
  );
  return {
    totalSearchHits: matches.length,
    data: getPageOf(matches, call).map(offer => packageRecord(call, offer)),
  };
}

/** Buys a package. The answer contains the booking, and the payment unless the patient pays at the clinic. */
function buyPackage(call: PatientCall) {
  // The booking has to exist first, because the payment order below is made out to its id.
  const booking = bookPackage(call);
  const record = bookingRecord(call, booking);
  const { payAtClinic, paymentModel } = getBody<{ payAtClinic?: boolean; paymentModel?: Payment }>(call);
  // Amounts are held in hundredths of the currency and divided only for the answer: 25000 is shown
  // as 250. At the clinic the full amount is due, while `onlineAmountFor` decides what is charged
  // online.
  const amount = payAtClinic ? booking.amount : onlineAmountFor(booking);
  return {
    packageBookingId: booking.id,
    bookingStatus: statusOf(call, booking),
    patientPayableAmount: amount / 100,
    clinicDetails: { id: booking.facilityId, name: record.facilityName },
    patientDetails: { id: booking.patientId },
    paymentGatewayDetails: payAtClinic
      ? undefined
      : orderRecord(call, createPaymentOrder(call, booking.id, amount, paymentModel)),
  };
}

/**
 * The bookings of one patient, the newest first. `query.userId` may name the account holder or a
 * member of the family; other ids are refused.
 */
const getBookings = (call: PatientCall) => {
  const { state, account, query } = call;
  if (!patientIdsOf(account).includes(query.userId ?? '')) throw notYours();
  return Object.values(state.packageBookings)
    .filter(({ patientId }) => patientId === query.userId)
    .toSorted((first, second) => second.bookedAt - first.bookedAt);
};

/** The health packages of our own clinics and hospitals. */
export const packages: Service = ({ visitors, patients }, endpoints) => {
  const packagesUrl = endpoints.BASE_URL + endpoints.HEALTH_PACKAGES;
  visitors.get(`${packagesUrl}/content`, getContent);
  visitors.get(`${packagesUrl}/prices`, call => ({
    data: getPackages(call.query.PackageIds).map(offer => priceRecord(call, offer, call.query.facilityId)),
  }));
  visitors.get(`${packagesUrl}/list`, getList);
  visitors.get(`${packagesUrl}/active`, call => ({
    data: healthPackages.map(offer => packageRecord(call, offer)),
  }));
  visitors.get(`${packagesUrl}/related`, call => {
    const { id, category } = call.query;
    // The package being viewed is taken out before the cut to five, so it does not use up a place.
    const relatedPackages = findPackages(category).filter(offer => offer.id !== id);
    return { data: relatedPackages.slice(0, 5).map(offer => packageRecord(call, offer)) };
  });
  // Packages that are no longer sold can still be read.
  visitors.get(`${packagesUrl}/details`, call => {
    const { packageId } = call.query;
    // `getOfferedPackage` is asked only when `findPackage` has no result, so its outcome decides
    // what happens with an unknown id.
    return detailRecord(call, findPackage(packageId) ?? getOfferedPackage(packageId));
  });
  visitors.get(`${packagesUrl}/clinics`, call => {
    // A clinic without a distance counts as 0 and comes ahead of those farther away. If no clinic
    // has a distance, the sort is stable and keeps the order of `clinicsFor`.
    const nearbyClinics = clinicsFor(getOfferedPackage(call.query.packageId), call.country)
      .map(clinic => clinicRecord(call, clinic))
      .toSorted((first, second) => (first.distanceInKm ?? 0) - (second.distanceInKm ?? 0));
    // `limit` is a switch and not a number: `true` returns the first two clinics, anything else
    // returns them all.
    return { facilityDetails: call.query.limit === 'true' ? nearbyClinics.slice(0, 2) : nearbyClinics };
  });
  visitors.get(`${packagesUrl}/facility`, call => {
    const { facilityId = '' } = call.query;
    // A clinic has two ids, and the request may use either of them.
    const offersAtFacility = healthPackages.filter(offer =>
      clinicsFor(offer, call.country).some(clinic => [clinic.id, clinic.facilityId].includes(facilityId)),
    );
    const facilityPackageDetails = getPageOf(offersAtFacility, call).map(offer => packageRecord(call, offer));
    return { data: { facilityID: facilityId, facilityPackageDetails } };
  });
  visitors.get(`${packagesUrl}/guide`, ({ translate, url }) => {
    // Steps and points have the same shape, so one function converts both. `details` is optional,
    // and without it `subText` stays undefined.
    const toItem = ({ icon, text, details }: (typeof howPackagesWork.steps)[0]) => ({
      imgUrl: `${url.origin}/static/signs/${icon}.svg`,
      text: translate(text),
      subText: details && translate(details),
    });
    return {
      data: { steps: howPackagesWork.steps.map(toItem), points: howPackagesWork.points.map(toItem) },
    };
  });

  patients.post(`${packagesUrl}/bookPackage`, buyPackage);
  // The bookings are sorted before paging, so page 0 holds the latest ones.
  patients.get(`${packagesUrl}/booked`, call => ({
    data: { packages: getPageOf(getBookings(call), call).map(booking => summaryRecord(call, booking)) },
  }));
  patients.get(`${packagesUrl}/booked/:id`, call =>
    bookingRecord(call, getBooking(call, call.pathParams.id)),
  );
  patients.post(`${packagesUrl}/booked/:id/cancel`, call => {
    const booking = getBooking(call, call.pathParams.id);
    // The body has to repeat the patient and the package of the booking, which guards against
    // cancelling the wrong one. `packageId` is compared as text because it may arrive as a number.
    const { patientId, packageId } = call.body;
    if (booking.patientId !== patientId || booking.packageId !== String(packageId))
      throw refuse(400, { en: 'This is another booking.', ar: 'هذا حجز آخر.' });
    // Refund payments that arrived after a cancellation, too.
    refund(call, booking.id);
    // Set after the refund, so a refund that throws does not leave the booking marked as cancelled
    // by this request.
    booking.isCancelled = true;
    return { message: call.translate({ en: 'Your package is cancelled', ar: 'تم إلغاء باقتك' }) };
  });
};
