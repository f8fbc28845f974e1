import type { Payment } from '../../bookings/createPaymentOrder.ts';
import { patientIdsOf } from '../../accounts.ts';
import { createPaymentOrder } from '../../bookings/createPaymentOrder.ts';
import { refund } from '../../bookings/payments.ts';
import { getBody, type PatientCall, type Service, type VisitorCall } from '../../routers.ts';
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
import { search } from '../../search.ts';
import { howPackagesWork } from '../../seed/packageContents.ts';
import { healthPackages, packageCalled, packageSources } from '../../seed/packages.ts';
import { orderRecord } from '../payment/payments.ts';

/** The packages of a source that editors have put together, or those with these ids. */
const packagesOf = (wanted = '') => {
  const ids = packageSources[wanted] ?? wanted.split(',');
  return ids.flatMap(id => packageCalled(id) ?? []);
};

/** Packages as pages show them. Their prices are asked for separately. */
const content = ({ query, translate, url }: VisitorCall) => ({
  data: {
    data: packagesOf(query.id).map(({ id, name, picture, services, discount }) => ({
      id,
      packageName: translate(name),
      clinicPackageImages: { imageMobile: { url: `${url.origin}/static/tiles/${picture}.svg` } },
      servicesListed: Array.from({ length: services }, (_, index) => index + 1),
      amountSaved: discount,
    })),
  },
});

/** A category may be called by any word that people use for it. */
const packagesIn = (category?: string) =>
  category
    ? search(category, fits => ({
        offers: healthPackages.filter(({ name, also }) => fits(name.en, name.ar, also)),
      })).offers
    : healthPackages;

/** Pages begin with 0. */
function pageOf<Item>(all: readonly Item[], { query }: VisitorCall) {
  const size = Number(query.pageSize) || 10;
  const from = (Number(query.pageNumber) || 0) * size;
  return all.slice(from, from + size);
}

function list(call: VisitorCall) {
  const { category, isPellioExclusive } = call.query;
  const found = packagesIn(category).filter(({ isExclusive }) => isPellioExclusive !== 'true' || isExclusive);
  return {
    totalSearchHits: found.length,
    data: pageOf(found, call).map(offer => packageRecord(call, offer)),
  };
}

/** What somebody has bought, and the way to pay for it. */
function answerFor(call: PatientCall) {
  const booking = bookPackage(call);
  const record = bookingRecord(call, booking);
  const { payAtClinic, paymentModel } = getBody<{ payAtClinic?: boolean; paymentModel?: Payment }>(call);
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

const bookedBy = (call: PatientCall) => {
  const { state, account, query } = call;
  if (!patientIdsOf(account).includes(query.userId ?? '')) throw notYours();
  return Object.values(state.packageBookings)
    .filter(({ patientId }) => patientId === query.userId)
    .toSorted((one, other) => other.bookedAt - one.bookedAt);
};

/** Health packages of our own clinics and hospitals. */
export const packages: Service = ({ visitors, patients }, at) => {
  const address = at.BASE_URL + at.HEALTH_PACKAGES;
  visitors.get(`${address}/content`, content);
  visitors.get(`${address}/prices`, call => ({
    data: packagesOf(call.query.PackageIds).map(offer => priceRecord(call, offer, call.query.facilityId)),
  }));
  visitors.get(`${address}/list`, list);
  visitors.get(`${address}/active`, call => ({
    data: healthPackages.map(offer => packageRecord(call, offer)),
  }));
  visitors.get(`${address}/related`, call => {
    const { id, category } = call.query;
    const others = packagesIn(category).filter(offer => offer.id !== id);
    return { data: others.slice(0, 5).map(offer => packageRecord(call, offer)) };
  });
  // One that is no longer sold can still be read.
  visitors.get(`${address}/details`, call => {
    const { packageId } = call.query;
    return detailRecord(call, packageCalled(packageId) ?? getOfferedPackage(packageId));
  });
  visitors.get(`${address}/clinics`, call => {
    const near = clinicsFor(getOfferedPackage(call.query.packageId), call.country)
      .map(house => clinicRecord(call, house))
      .toSorted((one, other) => (one.distanceInKm ?? 0) - (other.distanceInKm ?? 0));
    return { facilityDetails: call.query.limit === 'true' ? near.slice(0, 2) : near };
  });
  visitors.get(`${address}/facility`, call => {
    const { facilityId = '' } = call.query;
    const here = healthPackages.filter(offer =>
      clinicsFor(offer, call.country).some(house => [house.id, house.facilityId].includes(facilityId)),
    );
    const facilityPackageDetails = pageOf(here, call).map(offer => packageRecord(call, offer));
    return { data: { facilityID: facilityId, facilityPackageDetails } };
  });
  visitors.get(`${address}/guide`, ({ translate, url }) => {
    const written = ({ icon, text, more }: (typeof howPackagesWork.steps)[0]) => ({
      imgUrl: `${url.origin}/static/signs/${icon}.svg`,
      text: translate(text),
      subText: more && translate(more),
    });
    return {
      data: { steps: howPackagesWork.steps.map(written), points: howPackagesWork.points.map(written) },
    };
  });

  patients.post(`${address}/bookPackage`, answerFor);
  patients.get(`${address}/booked`, call => ({
    data: { packages: pageOf(bookedBy(call), call).map(booking => summaryRecord(call, booking)) },
  }));
  patients.get(`${address}/booked/:id`, call => bookingRecord(call, getBooking(call, call.pathParams.id)));
  patients.post(`${address}/booked/:id/cancel`, call => {
    const booking = getBooking(call, call.pathParams.id);
    const { patientId, packageId } = call.body;
    if (booking.patientId !== patientId || booking.packageId !== String(packageId))
      throw refuse(400, { en: 'This is another booking.', ar: 'هذا حجز آخر.' });
    // Money that has come after a cancellation goes back too.
    refund(call, booking.id);
    booking.isCancelled = true;
    return { message: call.translate({ en: 'Your package is cancelled', ar: 'تم إلغاء باقتك' }) };
  });
};
