/*
 * Checks which payment keys a visit offers, in which order, and which key is selected at first.
 * Each row changes a few fields of one base visit in person, so a row names just what makes its
 * result differ.
 */
import { buildPaymentOptions } from './paymentOptions';

type Visit = Parameters<typeof buildPaymentOptions>[0];
const visit: Visit = {
  fee: 15_000,
  isVideo: false,
  isPayLaterAllowed: false,
  isHospital: false,
  isSaudi: false,
  hasSavedCards: false,
  hasApplePay: false,
};
const video = { isVideo: true };
/**
 * Spreading this copies the key although its value is undefined, so it overwrites the 15,000 of
 * the base visit.
 */
const openFee = { fee: undefined };

const none = undefined;
/**
 * The Saudi visit in person has saved cards and still expects a single key, because that branch
 * returns before any card is added.
 */
const cases: [name: string, visit: Partial<Visit>, keys: string[], preselected?: string][] = [
  ['in person', {}, ['payviannewcards', 'payatclinic'], none],
  ['with saved cards', { hasSavedCards: true }, ['payviacards', 'payviannewcards', 'payatclinic'], none],
  [
    'on a phone with Apple Pay',
    { hasApplePay: true },
    ['payviannewcards', 'payviaapplepay', 'payatclinic'],
    none,
  ],
  ['by video', video, ['payviannewcards'], none],
  [
    'by video, to be paid later',
    { ...video, isPayLaterAllowed: true },
    ['payviannewcards', 'paylater'],
    none,
  ],
  ['that costs nothing', { fee: 0 }, [], 'payatclinic'],
  ['by video that costs nothing', { ...video, fee: 0 }, [], 'paylater'],
  ['whose fee isn’t known yet', openFee, ['payatclinic'], none],
  ['by video whose fee isn’t known yet', { ...video, ...openFee }, [], 'paylater'],
  [
    'by video whose fee isn’t known yet, to be paid later',
    { ...video, ...openFee, isPayLaterAllowed: true },
    ['paylater'],
    'paylater',
  ],
  ['in Saudi Arabia', { isSaudi: true, hasSavedCards: true }, ['payathospital'], 'payathospital'],
  ['by video in Saudi Arabia', { ...video, isSaudi: true }, ['payviannewcards'], none],
];

it.each(cases)('the payment options for a visit %s', (_, change, keys, preselected) => {
  const offer = buildPaymentOptions({ ...visit, ...change });
  // The order of the keys counts. A free visit in person must give [[], 'payatclinic']: nothing to
  // choose, but a key to book with.
  expect([offer.options.map(({ key }) => key), offer.preselected]).toEqual([keys, preselected]);
});
