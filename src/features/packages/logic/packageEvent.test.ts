/*
 * Builds a report for a package with a facility and a lowered price, then for one with neither,
 * and compares the fields.
 */
import { packageEvent } from './packageEvent';

const offer = { id: '503', name: 'General check-up', price: 460, base_price: 600, sub_services: [{}, {}] };
const clinic = { id: '31', name: 'Al Karama', facility_type: 'Clinic' };
const page = { screen_name: 'General check-up', page_type: 'package page' };

it('a report names the facility, if there is one, and how much less a package costs than before', () => {
  const reduced = packageEvent(offer, clinic, page);
  expect(reduced).toMatchObject({ ...page, discount: 140, no_of_services: 2, facility_id: '31' });
  const plain = packageEvent({ ...offer, base_price: 460 }, undefined, page);
  // `toMatchObject` accepts extra fields, so the names are searched instead: a field that is
  // present but undefined would fail too.
  expect(Object.keys(plain).filter(name => /discount|facility/.test(name))).toEqual([]);
});
