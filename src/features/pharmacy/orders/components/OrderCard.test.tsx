import { render, screen } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { store } from '@/base/store/store';
import { replaceStore } from '../../../../../testing/replaceStore';
import { OrderCard } from './OrderCard';

jest.unmock('@/base/texts/preventLineBreaks');

it('shortens a long name before it adds marks, so that each mark keeps its end', async () => {
  replaceStore({ unsettledPayments: {}, charges: {}, returnedAmounts: {}, userReducer: {} });
  const name = `كريم ${'Moisturizing Cream '.repeat(5)}`;
  await render(
    <OrderCard order={{ order_id: '1', rxOrder: false, flash: false, names: [name] }} onOpen={() => {}} />,
    {
      wrapper: ({ children }: PropsWithChildren) => <Provider store={store as never}>{children}</Provider>,
    },
  );
  expect(screen.getByText(/^كريم/)).toHaveTextContent(/\u2069$/);
});
