import { useSyncExternalStore } from 'react';
import type { GatewayOrder, PaymentPageResult } from './types';

interface HostedPage {
  address: string;
  endings?: GatewayOrder['endings'];
  end: (ending: PaymentPageResult) => void;
}

let currentPage: HostedPage | undefined;
const listeners = new Set<() => void>();

function setPage(page?: HostedPage) {
  currentPage = page;
  listeners.forEach(listener => listener());
}

/** Shows the payment page of an order above the current screen. Resolves to how the page ended. */
export const showHostedPage = ({ _links, endings }: GatewayOrder) =>
  new Promise<PaymentPageResult>(resolve => {
    const address = _links?.payment?.href;
    if (!address) return resolve('pageFailed');
    // Only one page can be open: a new page closes the previous one.
    currentPage?.end('left');
    const page: HostedPage = {
      address,
      endings,
      end(ending) {
        if (currentPage === page) setPage();
        resolve(ending);
      },
    };
    setPage(page);
  });

export const isPageShown = () => !!currentPage;

/** Closes the current payment page, as if the buyer had closed it. */
export const closeHostedPage = () => currentPage?.end('left');

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** The page that the screen has to show now, if any. */
export const useHostedPage = () => useSyncExternalStore(subscribe, () => currentPage);
