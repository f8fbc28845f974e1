import { isValidUrl } from '@/base/helpers/links';
import type { PageEnding } from '@/platform/payments/types';

/** The path without a "/" at its end, and the parameters. */
function partsOf(address: string) {
  const { origin, pathname, searchParams } = new URL(address);
  return { origin, path: pathname.replace(/\/+$/, ''), asked: [...searchParams] };
}
type Parts = ReturnType<typeof partsOf>;

/**
 * Whether a page that is waited for has come. Services add to its address: a further step of the path, or parameters. One
 * without a path is no more than the start of a website, so nothing may follow it.
 */
function isReached(at: Parts, watched: Parts) {
  const isBelow = !!watched.path && at.path.startsWith(`${watched.path}/`);
  return (
    at.origin === watched.origin &&
    (at.path === watched.path || isBelow) &&
    watched.asked.every(([name, value]) => at.asked.some(([known, its]) => known === name && its === value))
  );
}

/** How a payment has ended whose page has come to this address; undefined while it goes on. */
export function endingAt(address: string, endings: Record<string, PageEnding>): PageEnding | undefined {
  if (!isValidUrl(address)) return undefined;
  const at = partsOf(address);
  // The address of one ending can begin like that of another: the one that says most counts.
  const [closest] = Object.entries(endings)
    .filter(([watched]) => isValidUrl(watched))
    .map(([watched, ending]) => ({ ...partsOf(watched), ending }))
    .filter(watched => isReached(at, watched))
    .sort((one, other) => other.path.length - one.path.length || other.asked.length - one.asked.length);
  return closest?.ending;
}
