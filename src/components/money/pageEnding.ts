import { isValidUrl } from '@/base/helpers/links';
import type { PaymentPageResult } from '@/platform/payments/types';

/** Splits an address into its origin, its path without a trailing slash, and its parameters. */
function parseAddress(address: string) {
  const { origin, pathname, searchParams } = new URL(address);
  return { origin, path: pathname.replace(/\/+$/, ''), params: [...searchParams] };
}
type ParsedAddress = ReturnType<typeof parseAddress>;

/**
 * Whether the payment page has reached an address at which the payment ends. Payment services add a path segment or
 * parameters to that address. An address without a path is only the start page of a website, so nothing may follow it.
 */
function isReached(current: ParsedAddress, expected: ParsedAddress) {
  const isBelow = !!expected.path && current.path.startsWith(`${expected.path}/`);
  return (
    current.origin === expected.origin &&
    (current.path === expected.path || isBelow) &&
    expected.params.every(([name, value]) =>
      current.params.some(([currentName, currentValue]) => currentName === name && currentValue === value),
    )
  );
}

/** Returns how the payment has ended if its page has reached one of these addresses, and undefined otherwise. */
export function getPageEnding(
  address: string,
  endings: Record<string, PaymentPageResult>,
): PaymentPageResult | undefined {
  if (!isValidUrl(address)) return undefined;
  const current = parseAddress(address);
  // One of these addresses can be the beginning of another one: the most specific match applies.
  const [closest] = Object.entries(endings)
    .filter(([endAddress]) => isValidUrl(endAddress))
    .map(([endAddress, ending]) => ({ ...parseAddress(endAddress), ending }))
    .filter(expected => isReached(current, expected))
    .sort((a, b) => b.path.length - a.path.length || b.params.length - a.params.length);
  return closest?.ending;
}
