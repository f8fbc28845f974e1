import { statusNow, timelineOf } from './timeline';

test('a new order has reached its first step, at the time of the order', () => {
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

test.each([
  ['not asked yet', [], { type: 'Packed', status: 'مغلّف' }],
  ['under way', [true, false, false], { type: 'Packed', status: 'a' }],
  ['with its rider', [true, true, false], { type: 'outfordelivery', status: 'b' }],
  ['there', [true, true, true], { type: 'delivered', status: 'c' }],
])('how it stands with a delivery, whatever the language: %s', (_, reached, expected) => {
  const steps = reached.map((status, place) => ({ title: 'abc'[place]!, status }));
  expect(statusNow(steps, { status: 'Packed', deliveryTitle: 'مغلّف' })).toEqual(expected);
});

test.each([
  [
    'a service that adds a step behind',
    ['Packed', 'Out for Delivery', 'Delivered', 'Rated'],
    'outfordelivery',
  ],
  ['a service that has no such step', ['Received', 'Packed', 'Delivered'], 'New'],
])('a state goes by its title before it goes by its place: %s', (_, titles, type) => {
  const steps = titles.map((title, place) => ({ title, status: place < 2 }));
  expect(statusNow(steps, { status: 'New' })).toEqual({ type, status: titles[1] });
});
