/*
 * Checks which names a card shows for a given width, and how many it reports as hidden.
 */
import type { MedicalRecord } from '../../data/records';
import { fittingNames } from './fittingNames';

const medicines = (...meds: string[]) => ({ recordType: 'Prescription', meds, nonMeds: ['Mask'] });
const examinations = (...labTests: string[]) => ({ recordType: 'Lab Report', labTests });

// At width 65, "Panadol" takes 7 × 5 = 35 and "Zyrtec" 30 more. The sum of 65 reaches the limit,
// so "Zyrtec" and "Mask" are hidden.
it.each([
  ['all names that fit', medicines('Panadol', 'Zyrtec'), 300, ['Panadol', 'Zyrtec', 'Mask'], 0],
  ['fewer names on a narrow line', medicines('Panadol', 'Zyrtec'), 65, ['Panadol'], 2],
  ['the first name even if it is too long', examinations('Vitamin D3', 'CBC'), 50, ['Vitamin D3'], 1],
  ['no empty names', examinations('CBC', '', 'ESR'), 300, ['CBC', 'ESR'], 0],
  ['nothing if there are no names', examinations(), 300, [], 0],
])('a card shows %s', (_, record, width, visibleNames, hiddenCount) =>
  expect(fittingNames(record as unknown as MedicalRecord, width)).toEqual({ visibleNames, hiddenCount }),
);
