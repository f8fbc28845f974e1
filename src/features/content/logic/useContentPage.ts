import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { store } from '@/base/store/handle';
import { contentCacheCreators, selectCachedPage } from '@/base/store/slices/contentCache';
import { checkIfHomePageCacheTimerExpired, getCurrentTimeInMs } from '@/base/helpers/homePageCache';
import { userZone, zoneReduxSelector } from '@/base/helpers/zones';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { connectivity } from '@/platform/connectivity';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/wrapper';
import { getCms, getLandingPage } from '../data/pages';
import { renewed, toComponents, type ContentComponent } from './components';

/** These pages are stored, so that the next start shows them at once and without a network. */
const KEPT_PAGES = ['zeko', 'epharmacy', 'teleconsultation', 'homecare'];

/** A page isn't read again when the user returns within this time. */
const FRESH_MINUTES = 5;

const kept = (identifier: string) => selectCachedPage<ContentComponent>(identifier, 'media')(store.getState()) ?? [];

function keepPage(pageId: string, xInOne: ContentComponent[]) {
  if (KEPT_PAGES.includes(pageId)) store.dispatch(contentCacheCreators.setHomeCMSData({ pageId, xInOne }));
}

function readPage(identifier: string, page: number) {
  const zone = userZone().join(',');
  if (identifier === 'zeko') return sendRequest(getCms, { params: { slugName: '', page, zone } });
  return sendRequest(getLandingPage, { params: { slugName: identifier, page, zone } });
}

/** Reads all parts of a page, one after the other. `onPart` gets the blocks read so far. */
async function readWhole(identifier: string, onPart: (soFar: ContentComponent[]) => void) {
  const all: ContentComponent[] = [];
  for (let page = 1, isMore = true; isMore; page++) {
    const answer = await readPage(identifier, page);
    const fresh = toComponents(answer);
    all.push(...fresh);
    isMore = fresh.length > 0 && answer.meta?.hasMore === true && page <= (answer.meta.totalPages ?? 0);
    onPart([...all]);
  }
  return all;
}

/**
 * The blocks of a page. They are read again when the delivery zone changes. Until all new ones are there, the old ones
 * stay. Only an empty page fills part by part.
 */
export function useContentPage(identifier: string) {
  const [components, setComponents] = useState(() => kept(identifier));
  const [round, setRound] = useState(0);
  const [ended, setEnded] = useState<{ round: number; error?: ApiError }>();
  const readAt = useRef(0);
  const zone = useSelector(zoneReduxSelector())?.join();
  const navigation = useNavigation();

  const isEmpty = useEffectEvent(() => components.length === 0);
  useEffect(() => {
    let isWanted = true;
    const isFirst = isEmpty();
    readAt.current = getCurrentTimeInMs();
    readWhole(identifier, soFar => isFirst && isWanted && setComponents(soFar)).then(
      all => {
        if (!isWanted) return;
        setEnded({ round });
        if (!all.length) return;
        setComponents(shown => (isFirst ? all : renewed(shown, all)));
        keepPage(identifier, all);
      },
      (error: ApiError) => {
        // Counts as out of date, so that it is read again when the user returns.
        readAt.current = 0;
        if (isWanted) setEnded({ round, error });
      },
    );
    return () => {
      isWanted = false;
    };
  }, [identifier, zone, round]);

  const isMissing = components.length === 0;
  const hasEnded = ended?.round === round;
  const error = isMissing && hasEnded ? ended.error : undefined;
  const loadAgain = () => setRound(count => count + 1);
  // After an error it tries again even if a part of the page, or an old one, is shown.
  const tryAgain = useEffectEvent(() => hasEnded && (isMissing || ended.error) && loadAgain());
  useOnReturn(() => void (checkIfHomePageCacheTimerExpired(readAt.current, FRESH_MINUTES) && loadAgain()));
  useEffect(() => {
    const ends = [
      navigation.addListener('focus', () => tryAgain()),
      connectivity.watch(() => connectivity.isConnected() && tryAgain()),
    ];
    return () => ends.forEach(end => end());
  }, [navigation]);

  return { components, error, isLoading: isMissing && !hasEnded, loadAgain };
}
