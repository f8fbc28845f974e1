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
const open = { fee: undefined };

const none = undefined;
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
  ['for nothing', { fee: 0 }, [], 'payatclinic'],
  ['by video, for nothing', { ...video, fee: 0 }, [], 'paylater'],
  ['with an open fee', open, ['payatclinic'], none],
  ['by video, with an open fee', { ...video, ...open }, [], 'paylater'],
  [
    'by video, with an open fee, to be paid later',
    { ...video, ...open, isPayLaterAllowed: true },
    ['paylater'],
    'paylater',
  ],
  ['in Saudi Arabia', { isSaudi: true, hasSavedCards: true }, ['payathospital'], 'payathospital'],
  ['by video in Saudi Arabia', { ...video, isSaudi: true }, ['payviannewcards'], none],
];

it.each(cases)('a visit %s', (_, given, keys, preselected) => {
  const offer = buildPaymentOptions({ ...visit, ...given });
  expect([offer.options.map(({ key }) => key), offer.preselected]).toEqual([keys, preselected]);
});
