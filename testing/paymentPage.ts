import { act, waitFor } from '@testing-library/react-native';
import { store } from '@/base/store/store';
import type { PageViewProps } from '@/platform/payments/types';
import type { createGateway } from '../gateway/gateway';

type Gateway = ReturnType<typeof createGateway>;

let page: PageViewProps | undefined;

/**
 * Replaces the view with the payment service's page, which needs a browser. This view only keeps the address, and the
 * test fills in the page. Use `jest.mock('@/platform/payments/PageView', () => require('…/testing/paymentPage'))`.
 */
export function PageView(props: PageViewProps) {
  page = props;
  return null;
}

export const clearPage = () => void (page = undefined);

/** Payments stay stored after a logout. A new gateway reuses their ids, so they would be mistaken for new payments. */
export function forgetPayments() {
  const { unsettledPayments, charges, returnedAmounts } = store.getState();
  for (const payload of Object.keys(unsettledPayments)) store.dispatch({ type: 'FORGET_PAYMENT', payload });
  const withoutValues = (record: object) =>
    Object.fromEntries(Object.keys(record).map(name => [name, undefined]));
  store.dispatch({ type: 'PAYMENT_CHARGED', payload: withoutValues(charges) });
  store.dispatch({ type: 'PAYMENT_RETURNED', payload: withoutValues(returnedAmounts) });
}

export async function openedPage() {
  await waitFor(() => expect(page).toBeDefined(), { timeout: 5000 });
  return page!;
}

/** Submits the form of a payment page, and returns the address to which the page redirects. */
export async function fillIn(gateway: Gateway, address: string, card = '4111111111111111', choice = 'pay') {
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const body = `choice=${choice}&card=${card}`;
  const response = await gateway.fetch(new Request(address, { method: 'POST', headers, body }));
  return response.headers.get('location')!;
}

/** Pays on the open page, and follows its redirect. */
export async function payOnPage(gateway: Gateway, card?: string, choice?: string) {
  const { address, onVisit } = await openedPage();
  const nextAddress = await fillIn(gateway, address, card, choice);
  clearPage();
  await act(() => onVisit(nextAddress));
}

/**
 * Loses the next responses to these requests, although the gateway has carried them out. With `status`, an empty
 * response with that status arrives instead.
 */
export function loseResponses(method: string, path: string, times = 1, status?: number) {
  const originalFetch = globalThis.fetch;
  let remaining = times;
  globalThis.fetch = async (address, init) => {
    const response = await originalFetch(address, init);
    if (remaining > 0 && (init?.method ?? 'GET') === method && String(address).includes(path)) {
      remaining -= 1;
      if (status) return new Response('', { status });
      throw new TypeError('Network request failed');
    }
    return response;
  };
}
