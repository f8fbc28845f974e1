import { timelineOf } from './timeline';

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
