/*
 * Pins the limits at which a reading changes its status, colour or danger, mostly with values on
 * both sides of a limit. The status functions turn a number into a word and a colour, while
 * `dangerOf` takes a whole reading, with its unit or a text from a device, and gives undefined if
 * there is nothing to warn about. The last tests cover the parsing of laboratory texts and the
 * differences between children and adults.
 */
import { vitalColours } from '@/base/theme/vitals';
import { bmiBands, heightAndWeightForBmi, findBand, dangerOf, parseMeasuredNumber } from './bands';
import { categorizeBloodPressure, categorizeBloodSugarLevel, categorizeLipidLevel } from './vitalStatus';

// The worse of the two numbers decides: 150 alone would be Grade 1, but 105 makes it Grade 2.
it.each([
  [139, 89, 'Normal'],
  [140, 89, 'Grade 1'],
  [139, 90, 'Grade 1'],
  [159.5, 80, 'Grade 1'],
  [150, 105, 'Grade 2'],
  [180, 60, 'Grade 3'],
  [120, 110, 'Grade 3'],
  [70, 40, 'Normal'],
])('a blood pressure of %d/%d has the status %s', (systolic, diastolic, status) => {
  expect(categorizeBloodPressure(systolic, diastolic).status).toBe(status);
});

test('a grade of blood pressure has its own colour', () => {
  expect(categorizeBloodPressure(190, 115).color).toBe(vitalColours.poor);
});

// The limits for a fasting value depend on the age: 110 is high at 35 but normal at 72. An empty
// age becomes 0 and gets the limits for the young. A missing value counts as 0, which is low for a
// fasting value but normal for an HbA1c.
it.each([
  ['fbs', 73, 59, 'Low'],
  ['fbs', 74, 59, 'Normal'],
  ['fbs', 101, 59, 'High'],
  ['fbs', 110, 35, 'High'],
  ['FBS', 110, 72, 'Normal'],
  ['fbs', 81, 60, 'Low'],
  ['fbs', 116, 60, 'High'],
  ['fbs', 110, 95, 'Normal'],
  ['fbs', 110, '', 'High'],
  ['ppbs', 140, 40, 'Normal'],
  ['ppbs', 141, 40, 'High'],
  ['rbs', 200, 40, 'Normal'],
  ['rbs', 59, 40, 'Low'],
  [undefined, 201, 40, 'High'],
  ['HbA1c', 5.7, 40, 'Normal'],
  ['hba1c', 5.75, 40, 'Pre-diabetic'],
  ['hba1c', 6.45, 40, 'Pre-diabetic'],
  ['hba1c', 6.5, 40, 'Diabetic'],
  ['hba1c', undefined, 40, 'Normal'],
  ['fbs', undefined, 40, 'Low'],
] as const)('a blood sugar (%s) of %d at the age of %s has the status %s', (kind, value, age, status) => {
  expect(categorizeBloodSugarLevel(value, age, kind).status).toBe(status);
});

// For HDL the scale is reversed, so "High" has the good colour. A kind that isn't known still gets
// a status.
it.each([
  ['totalCholesterol', 239, 'Borderline', 'borderline'],
  ['triglyceride', 150, 'High', 'raised'],
  ['triglyceride', 200, 'Hyperglyceridemic', 'borderline'],
  ['triglyceride', 500, 'Very High', 'worst'],
  ['hdl', 39, 'Low', 'raised'],
  ['hdl', 40, 'High', 'good'],
  ['ldl', 129.5, 'Near/Above Optimal', 'nearGood'],
  ['ldl', 190, 'Very High', 'worst'],
  ['another', 1, 'High', 'raised'],
] as const)('a blood fat (%s) of %d has the status %s', (kind, value, status, tone) => {
  expect(categorizeLipidLevel(value, 40, kind)).toEqual({ status, color: vitalColours[tone] });
});

it.each([
  [18.4, 'Underweight'],
  [24.95, 'Healthy weight'],
  [25, 'Overweight'],
  [44, 'Obesity 3'],
])('a body mass index of %d has the status %s', (index, status) => {
  expect(findBand(index, bmiBands).status).toBe(status);
});

// The limits themselves belong to different sides: 90/50 is no longer low, but 180 is already very
// high.
it.each([
  ['pressure', [72, 41], 'low'],
  ['pressure', [89, 60], 'low'],
  ['pressure', [90, 50], undefined],
  ['pressure', [118, 49], 'low'],
  ['pressure', [179, 119], undefined],
  ['pressure', [180, 80], 'veryHigh'],
  // The higher value is the more dangerous one.
  ['pressure', [190, 45], 'veryHigh'],
  ['pressure', [150, 120], 'veryHigh'],
  // A mistyped pressure means nothing.
  ['pressure', [16, 10], undefined],
  ['rbs', [53], 'veryLow'],
  ['fbs', [54], 'low'],
  ['ppbs', [69.5], 'low'],
  ['rbs', [70], undefined],
  ['rbs', [299], undefined],
  ['fbs', [300], 'veryHigh'],
  ['hba1c', [5.4], undefined],
  ['hdl', [45], undefined],
] as const)('an adult’s reading (%s) of %j has the danger %s', (kind, [value, diastolic], danger) => {
  // One object serves all kinds: a pressure uses `systolic` and `diastolic`, the others `value`.
  expect(dangerOf(kind, { value, systolic: value, diastolic }, true)).toBe(danger);
});

// 2.9 mmol/L is about 52 mg/dL, so it's below 54, where "low" begins. "HI" and "lo " count only
// for a blood sugar, in any case and with spaces around them, but the word "High" isn't such a
// code.
it.each([
  // 310 and 99 mg/dL.
  ['rbs', 17.2, 'mmol/L', 'veryHigh'],
  ['fbs', '5.5', 'mmol/L', undefined],
  ['fbs', '2.9', 'mmol/L', 'veryLow'],
  ['rbs', 17.2, 'مليمول/لتر', 'veryHigh'],
  ['rbs', 62, 'ملغ/دل', 'low'],
  // Outside the range of the device.
  ['rbs', '<40', undefined, 'veryLow'],
  ['rbs', '> 600', 'mg/dL', 'veryHigh'],
  ['ppbs', '≥33.3', 'mmol/L', 'veryHigh'],
  ['rbs', '<=40', undefined, 'veryLow'],
  ['hba1c', '>14', '%', undefined],
  ['rbs', 'HI', 'mg/dL', 'veryHigh'],
  ['fbs', 'lo ', 'mmol/L', 'veryLow'],
  ['hba1c', 'HI', '%', undefined],
  ['ldl', 'HI', 'mg/dL', undefined],
  ['rbs', 'High', undefined, undefined],
  ['rbs', 'pending', undefined, undefined],
] as const)('a blood sugar (%s) of %s %s has the danger %s', (kind, value, unit, danger) => {
  expect(dangerOf(kind, { value, unit }, true)).toBe(danger);
});

// A comma before three digits separates thousands, otherwise it's a decimal point. A digit within
// a remark must not be read as a result.
it.each([
  ['5,6', 5.6],
  ['٥٫٦', 5.6],
  ['<0.5', 0.5],
  ['> 1,200', 1200],
  ['Not calculated', NaN],
  ['See comment 2', NaN],
])('a laboratory’s "%s" is the number %s', (value, number) => {
  // `toBe` treats NaN as equal to itself, so the rows without a number work too.
  expect(parseMeasuredNumber(value)).toBe(number);
});

test('a low blood pressure isn’t dangerous for a child, a very high one and a low blood sugar are', () => {
  expect(dangerOf('pressure', { systolic: 86, diastolic: 48 }, false)).toBeUndefined();
  expect(dangerOf('pressure', { systolic: 214, diastolic: 130 }, false)).toBe('veryHigh');
  expect(dangerOf('rbs', { value: 62 }, false)).toBe('low');
});

/**
 * In UTC, the second time is still 3 March, the day before the 18th birthday. It must count as
 * adult all the same.
 */
const [asChild, onBirthday] = ['2022-05-01T08:00:00+04:00', '2026-03-04T00:10:00+04:00'];
// Without a birth date, nothing is left out.
it.each([
  ['a childhood height', [asChild, 158, null], [onBirthday, null, 68], '2008-03-04', [undefined, 68]],
  ['a childhood weight', [asChild, null, 41], [onBirthday, 171, null], '2008-03-04', [171, undefined]],
  [
    'a child’s measurements, which all count',
    [asChild, 158, null],
    [onBirthday, null, 68],
    undefined,
    [158, 68],
  ],
] as const)(
  'only an adult’s body mass index ignores measurements from childhood: %s',
  (_, first, second, birthDate, [height, weight]) => {
    const readings = [first, second].map(([timestamp, tall, heavy]) => ({
      timestamp,
      height: tall,
      weight: heavy,
    }));
    // `toEqual` accepts a missing property where undefined is expected.
    expect(heightAndWeightForBmi(readings, birthDate)).toEqual({ height, weight });
  },
);
