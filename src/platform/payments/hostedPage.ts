import { useSyncExternalStore } from 'react';
import type { GatewayOrder, PageEnding } from './types';

interface HostedPage {
  address: string;
  endings?: GatewayOrder['endings'];
  end: (ending: PageEnding) => void;
}

let shown: HostedPage | undefined;
const listeners = new Set<() => void>();

function show(page?: HostedPage) {
  shown = page;
  listeners.forEach(tell => tell());
}

/** Shows the order's page of the payment service over the screen that holds it, and promises how it ended. */
export const showHostedPage = ({ _links, endings }: GatewayOrder) =>
  new Promise<PageEnding>(resolve => {
    const address = _links?.payment?.href;
    if (!address) return resolve('broken');
    // Only one page shows at a time: a new one closes the one before.
    shown?.end('left');
    const page: HostedPage = {
      address,
      endings,
      end(ending) {
        if (shown === page) show();
        resolve(ending);
      },
    };
    show(page);
  });

export const isPageShown = () => !!shown;

/** Takes the page away that is on the screen, as if somebody had closed it. */
export const closeHostedPage = () => shown?.end('left');

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** For the screen that holds it: the page to show now, if any. */
export const useHostedPage = () => useSyncExternalStore(subscribe, () => shown);
