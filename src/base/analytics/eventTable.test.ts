import arabic from '@/base/texts/ar.json';
import english from '@/base/texts/en.json';
import { showTexts } from '@/base/texts/text';
import { createEvent } from './events';
import { defineComputedEvent, defineEvent, copyFields } from './eventTable';

jest.mock('./events', () => ({ createEvent: jest.fn() }));
const send = jest.mocked(createEvent);
beforeEach(() => send.mockClear());
afterEach(() => showTexts('en', english));

const fromRecord = defineEvent('button_click', {
  ...copyFields('screen_name'),
  button: { from: 'title', lower: true },
  name: { from: 'name', or: { from: 'title' } },
  amount: { from: 'amount', ifMissing: '' },
  points: { from: 'points', or: null },
  clinic: { from: 'booking.clinic.name' },
  label: { text: 'Button.ok' },
  page_type: 'landing page',
  items: ({ booking }: { booking?: { clinic: object; items: number[] } }) => booking?.items?.length ?? 0,
});

it('fills each field from its source, in order, and reads texts when the event is sent', () => {
  const booking = { clinic: { name: 'Marina' }, items: [1, 2] };
  fromRecord({ screen_name: 'home', title: 'Pay Now', name: '', amount: 0, points: 0, booking });
  const [name, params] = send.mock.calls[0]!;
  expect([name, Object.entries(params!)]).toEqual([
    'button_click',
    [
      ['screen_name', 'home'],
      ['button', 'pay now'],
      ['name', 'Pay Now'],
      ['amount', 0],
      ['points', null],
      ['clinic', 'Marina'],
      ['label', english['Button.ok']],
      ['page_type', 'landing page'],
      ['items', 2],
    ],
  ]);
  showTexts('ar', arabic);
  fromRecord();
  expect(send.mock.calls[1]![1]).toMatchObject({
    amount: '',
    points: null,
    label: arabic['Button.ok'],
    items: 0,
  });
});

it('takes arguments by position, including the name of the event', () => {
  const fromList = defineEvent(
    { from: 'event' },
    { tab_name: { from: 'tab' }, doctor: { from: 'doctor.name' } },
    { argumentNames: ['event', 'tab', 'doctor'] },
  );
  fromList('sync_click', 'all', { name: 'Noor' });
  expect(send.mock.calls[0]!.slice(0, 2)).toEqual(['sync_click', { tab_name: 'all', doctor: 'Noor' }]);
});

it('if the function of a field throws, only this field is missing', () => {
  jest.spyOn(console, 'log').mockImplementationOnce(() => {});
  defineEvent('x', { first: ({ list }: { list?: { id: string }[] }) => list![0]!.id, second: 2 })();
  expect(send.mock.calls[0]!.slice(0, 2)).toEqual(['x', { second: 2 }]);
});

it('if the function for marketing throws, the event is still sent', () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  const forMarketing = () => {
    throw new Error('a lens without a name');
  };
  defineEvent('x', { first: 1 }, { forMarketing })();
  defineComputedEvent('x', () => ({ first: 1 }), forMarketing)();
  expect(send.mock.calls).toEqual([
    ['x', { first: 1 }, {}],
    ['x', { first: 1 }, {}],
  ]);
  jest.mocked(console.log).mockRestore();
});

it('an unknown argument, or a value that can’t be sent, is a type error', () => {
  // @ts-expect-error It is called "screen_name".
  fromRecord({ screenName: 'home' });
  // @ts-expect-error The amount goes out as it is.
  fromRecord({ amount: { value: 5 } });
  expect(send).toHaveBeenCalledTimes(2);
});
