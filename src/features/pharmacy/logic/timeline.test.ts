/*
 * Checks how the steps of a delivery become a timeline and a current status, both when the step
 * titles are recognized and when only their position can decide.
 */
import { getCurrentStatus, timelineOf } from './timeline';

test('a new order has reached its first step, with the time of the order', () => {
  const steps = [
    { title: 'Received', status: false },
    { title: 'Delivered', status: false },
  ];
  const placed = { formattedDate: '23 Dec', formattedTime: '10:15 AM' };
  expect(timelineOf(steps, placed)).toEqual([
    { title: 'Received', isReached: true, description: '23 Dec - 10:15 AM', isLast: false },
    { title: 'Delivered', isReached: false, description: '', isLast: true },
  ]);
});

// The titles "a", "b" and "c" match no state, so the distance from the end decides: of three
// steps, the second means out for delivery. The first is too far from the end and takes the
// fallback "Packed".
test.each([
  ['without steps', [], { type: 'Packed', status: 'مغلّف' }],
  ['in progress', [true, false, false], { type: 'Packed', status: 'a' }],
  ['out for delivery', [true, true, false], { type: 'outfordelivery', status: 'b' }],
  ['delivered', [true, true, true], { type: 'delivered', status: 'c' }],
])("the current status doesn't depend on the language: %s", (_, reached, expected) => {
  const steps = reached.map((status, index) => ({ title: 'abc'[index]!, status }));
  expect(getCurrentStatus(steps, { status: 'Packed', deliveryTitle: 'مغلّف' })).toEqual(expected);
});

// Index 1 is the last reached step. In the second case its position would mean out for delivery,
// but "Delivered" is recognized, which rules positions out and leaves "New".
test.each([
  ['an additional last step', ['Packed', 'Out for Delivery', 'Delivered', 'Rated'], 'outfordelivery'],
  ['no step for this state', ['Received', 'Packed', 'Delivered'], 'New'],
])('the title of a step decides its state before its position does: %s', (_, titles, type) => {
  const steps = titles.map((title, index) => ({ title, status: index < 2 }));
  expect(getCurrentStatus(steps, { status: 'New' })).toEqual({ type, status: titles[1] });
});
