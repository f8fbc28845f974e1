import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { RefreshControl, Text } from 'react-native';
import { LongList } from './LongList';

interface Item {
  id: string;
}

function Row({ id }: Item) {
  const [isOpen, setIsOpen] = useState(false);
  return <Text onPress={() => setIsOpen(true)}>{`${id} ${isOpen ? 'open' : 'closed'}`}</Text>;
}

const list = (...ids: string[]) => (
  <LongList
    items={ids.map(id => ({ id }))}
    renderItem={item => <Row {...item} />}
    empty={<Text>Nothing</Text>}
    end={<Text>End</Text>}
    refreshControl={<RefreshControl refreshing={false} />}
  />
);

test('a row starts with a fresh state for another item, although the list reuses its element', async () => {
  const { rerender } = await render(list('first'));
  await fireEvent.press(screen.getByText('first closed'));
  expect(screen.getByText('first open')).toBeOnTheScreen();
  await rerender(list('second'));
  expect(screen.getByText('second closed')).toBeOnTheScreen();
});
