import { act, waitFor } from '@testing-library/react-native';
import { store } from '@/base/store/handle';
import type { PageViewProps } from '@/platform/payments/types';
import type { createGateway } from '../gateway/gateway';

type Gateway = ReturnType<typeof createGateway>;

let page: PageViewProps | undefined;

/**
 * Stands in for the payment service's page, which only a browser shows: it says where it stands, and the test fills it
 * in. `jest.mock('@/platform/payments/PageView', () => require('…/testing/paymentPage'))` puts it there.
 */
export function PageView(props: PageViewProps) {
  page = props;
  return null;
}

export const clearPage = () => void (page = undefined);

/** What was paid waits for its person over a logout. A gateway that begins its numbers anew knows nothing of it. */
export function forgetPayments() {
  const { unsettledPayments, charges } = store.getState();
  for (const payload of Object.keys(unsettledPayments)) store.dispatch({ type: 'FORGET_PAYMENT', payload });
  const payload = Object.fromEntries(Object.keys(charges).map(name => [name, undefined]));
  store.dispatch({ type: 'PAYMENT_CHARGED', payload });
}

export async function openedPage() {
  await waitFor(() => expect(page).toBeDefined(), { timeout: 5000 });
  return page!;
}

/** Fills in a page as a person does, and says where it leads. */
export async function fillIn(gateway: Gateway, address: string, card = '4111111111111111', choice = 'pay') {
  const headers = { 'content-type': 'application/x-www-form-urlencoded' };
  const body = `choice=${choice}&card=${card}`;
  const answer = await gateway.fetch(new Request(address, { method: 'POST', headers, body }));
  return answer.headers.get('location')!;
}

/** Pays on the page that is open, and goes where it leads. */
export async function payOnPage(gateway: Gateway, card?: string, choice?: string) {
  const { address, onVisit } = await openedPage();
  const next = await fillIn(gateway, address, card, choice);
  clearPage();
  await act(() => onVisit(next));
}

/**
 * The next answers to such requests get lost on the way: what they asked for has happened. With a status, that is what a
 * machine on the way says instead.
 */
export function loseAnswers(method: string, path: string, times = 1, status?: number) {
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
