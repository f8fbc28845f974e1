import type { Appointment } from 'fhir/r4';
import { getFormattedTextParts } from '@/base/helpers/boldText';
import { toExtensions } from '@/base/helpers/fhir';
import { getHospitalText, isCallOver, isVisitCancelled, participantsOf } from './visitRecord';

jest.unmock('@/base/texts/preventLineBreaks');

it('the hospital’s Arabic texts keep their bold words', () => {
  const coding = [{ code: 'text', display: 'ادفع <b>150 AED</b> في الاستقبال' }];
  const text = getHospitalText({ extension: toExtensions({ response: { coding } }) }, 'text');
  expect(getFormattedTextParts(text)).toEqual([
    { text: 'ادفع ', isBold: false },
    { text: expect.stringContaining('150\u00a0AED'), isBold: true, boldTextIndex: 0 },
    { text: ' في الاستقبال', isBold: false },
  ]);
});

it.each([
  ['Cancelled', true],
  ['CANCELLED', true],
  ['Confirmed', false],
])('a visit is cancelled if its hospital says "%s": %s', (bookingStatus, isCancelled) => {
  // The record's own field only repeats the request.
  const visit = { status: 'booked', extension: toExtensions({ bookingStatus }) } as Appointment;
  expect(isVisitCancelled(visit)).toBe(isCancelled);
});

it.each([
  ['online', true],
  ['offline', false],
])('yesterday’s visit with the mode "%s" can’t be paid any more: %s', (appointmentMode, isOver) => {
  const end = new Date(Date.now() - 24 * 60 * 60_000).toISOString();
  const visit = { end, extension: toExtensions({ appointmentMode }) } as Appointment;
  expect(isCallOver(visit)).toBe(isOver);
});

it('books a visit again without participants who have only a role', () => {
  const doctor = { reference: 'D1', display: 'Dr. Noor', type: 'Practitioner' };
  const participant = [
    { type: [{ text: 'assistant' }], status: 'needs-action' },
    { actor: { ...doctor, extension: toExtensions({ department: 'Dermatology' }) }, status: 'accepted' },
  ];
  expect(participantsOf({ participant } as Appointment)).toEqual([{ actor: doctor }]);
});
