/*
 * Checks on the same items when homecare needs a prescription and when it needs consent.
 */
import { consentAvailableOrNot, RxAvailableOrNot } from './homecareNeeds';

const flags = { isRxNeeded: true, isConsentNeeded: true };

// A package's own flag counts for the prescription but not for consent, which comes from its
// services. Services listed inside a service are ignored.
test.each([
  ['a service', { dataType: 'services', ...flags }, true, true],
  ['a package by itself', { dataType: 'Packages', ...flags, services: [{}] }, true, false],
  ['a package through a service', { dataType: 'packages', services: [{}, flags] }, true, true],
  ['a service that names others', { dataType: 'services', services: [flags] }, false, false],
  ['nothing', undefined, false, false],
])('prescription and consent for %s', (_, item, needsPrescription, needsConsent) => {
  expect(RxAvailableOrNot(item)).toBe(needsPrescription);
  expect(consentAvailableOrNot(item)).toBe(needsConsent);
});
