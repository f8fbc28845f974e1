/*
 * Checks which ways to pay are offered for a package, and in which order.
 */
import { packagePaymentOptions } from './paymentOptions';

/**
 * The starting point is a new booking for a clinic that accepts payments. Each case names only
 * what differs from it.
 */
const sale = {
  hasSavedCards: false,
  hasApplePay: false,
  isBooked: false,
  isHospital: false,
  isAtHome: false,
  mayPayAtClinic: true,
};

// The hospital has its own option, which doesn't depend on `mayPayAtClinic`. At home or once
// booked, paying at the clinic disappears although `mayPayAtClinic` is still true.
it.each([
  ['a clinic', {}, ['payviannewcards', 'payatclinic']],
  ['a clinic that takes no money', { mayPayAtClinic: false }, ['payviannewcards']],
  [
    'a clinic, with cards and Apple Pay',
    { hasSavedCards: true, hasApplePay: true },
    ['payviacards', 'payviannewcards', 'payviaapplepay', 'payatclinic'],
  ],
  ['the hospital', { isHospital: true, mayPayAtClinic: false }, ['payviannewcards', 'payathospital']],
  ['the buyer’s home', { isAtHome: true }, ['payviannewcards']],
  ['a clinic, when it is booked already', { isBooked: true }, ['payviannewcards']],
])('the payment options for a package at %s', (_, changes, keys) => {
  expect(packagePaymentOptions({ ...sale, ...changes }).map(({ key }) => key)).toEqual(keys);
});
