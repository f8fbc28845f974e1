import { roomOf, waitingRoom } from './waitingRoom';

test('everything that the page of the waiting room says has its words', () => {
  const { words } = roomOf({ say: ({ en }: { en: string }) => en } as never, () => ({}));
  const said = [...waitingRoom.matchAll(/\bwords\.(\w+)/g)].map(([, name]) => name);
  expect(said).not.toHaveLength(0);
  expect(Object.keys(words)).toEqual(expect.arrayContaining(said));
});
