import { act, waitFor } from '@testing-library/react-native';
import { store } from '@/base/store/handle';
import type { PageViewProps } from '@/platform/payments/types';
import type { createGateway } from '../gateway/gateway';

type Gateway = ReturnType<typeof createGateway>;

let page: PageViewProps | undefined;

/**
 * Replaces the view with the payment service's page, which needs a browser. It keeps the address, and the test fills in
 * the page. `jest.mock('@/platform/payments/PageView', () => require('…/testing/paymentPage'))` puts it there.
 */
export function PageView(props: PageViewProps) {
  page = props;
  return null;
}

export const clearPage = () => void (page = undefined);

/** Payments stay stored after a logout. A new gateway begins its ids again, so they would be mistaken for new ones. */
export function forgetPayments() {
  const { unsettledPayments, charges, returnedAmounts } = store.getState();
  for (const payload of Object.keys(unsettledPayments)) store.dispatch({ type: 'FORGET_PAYMENT', payload });
  const none = (known: object) => Object.fromEntries(Object.keys(known).map(name => [name, undefined]));
  store.dispatch({ type: 'PAYMENT_CHARGED', payload: none(charges) });
  store.dispatch({ type: 'PAYMENT_RETURNED', payload: none(returnedAmounts) });
}

export async function openedPage() {
  await waitFor(() => expect(page).toBeDefined(), { timeout: 5000 });
  return page!;
}

/** Sends the form of a payment page, and returns the address to which it leads. */
export async function fillIn(gateway: Gateway, address: string, card = '4111111111111111', choice = 'pay') {
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const body = `choice=${choice}&card=${card}`;
  const answer = await gateway.fetch(new Request(address, { method: 'POST', headers, body }));
  return answer.headers.get('location')!;
}

/** Pays on the open page, and follows the address to which it leads. */
export async function payOnPage(gateway: Gateway, card?: string, choice?: string) {
  const { address, onVisit } = await openedPage();
  const next = await fillIn(gateway, address, card, choice);
  clearPage();
  await act(() => onVisit(next));
}

/**
 * Loses the next answers to these requests, although the gateway has done what they ask. With `status`, an empty answer
 * with that status comes instead.
 */
export function loseResponses(method: string, path: string, times = 1, status?: number) {
  const real = globalThis.fetch;
  let left = times;
  globalThis.fetch = async (address, init) => {
    const answer = await real(address, init);
    if (left > 0 && (init?.method ?? 'GET') === method && String(address).includes(path)) {
      left -= 1;
      if (status) return new Response('', { status });
      throw new TypeError('Network request failed');
    }
    return answer;
  };
}
