import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { CMS_DATA_PARAM } from '@/base/constants/homecare';
import { checkIfHomePageCacheTimerExpired, getCurrentTimeInMs } from '@/base/helpers/homePageCache';
import { userZone, zoneReduxSelector } from '@/base/helpers/zones';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { contentCacheCreators, selectCachedPage } from '@/base/store/slices/contentCache';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { connectivity } from '@/platform/connectivity';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { cmsCommonResult, getCms, getLandingPage, type PageAnswer } from '../data/pages';
import { mergeRefreshedBlocks, toComponents, type ContentComponent } from './components';

/** These pages are stored, so that the next start shows them immediately and without a network. */
const STORED_PAGES = ['zeko', 'epharmacy', 'teleconsultation', 'homecare'];

/** A page isn't read again when the user returns within this time. */
const FRESH_MINUTES = 5;

const getStoredBlocks = (identifier: string) =>
  selectCachedPage<ContentComponent>(identifier, 'media')(store.getState()) ?? [];

function storePage(pageId: string, xInOne: ContentComponent[]) {
  if (STORED_PAGES.includes(pageId)) store.dispatch(contentCacheCreators.setHomeCMSData({ pageId, xInOne }));
}

/** Care at home is a page in the older format, and is read as a whole. */
async function readCareAtHome(): Promise<PageAnswer> {
  const { data } = await sendRequest(cmsCommonResult, {
    params: { pageType: CMS_DATA_PARAM.HOMECARE, channel: 'Mobile' },
  });
  return { data: { ...data, title: data?.title || getLocalizedText('MyShoppingList.Homecare') } };
}

function readPage(identifier: string, page: number) {
  if (identifier === CMS_DATA_PARAM.HOMECARE) return readCareAtHome();
  const zone = userZone().join(',');
  if (identifier === 'zeko') return sendRequest(getCms, { params: { slugName: '', page, zone } });
  return sendRequest(getLandingPage, { params: { slugName: identifier, page, zone } });
}

/** Reads all parts of a page, one after the other. `onPart` gets the blocks read so far. */
async function readAllParts(identifier: string, onPart: (blocksSoFar: ContentComponent[]) => void) {
  const blocks: ContentComponent[] = [];
  for (let page = 1, isMore = true; isMore; page++) {
    const answer = await readPage(identifier, page);
    const newBlocks = toComponents(answer);
    blocks.push(...newBlocks);
    isMore = newBlocks.length > 0 && answer.meta?.hasMore === true && page <= (answer.meta.totalPages ?? 0);
    onPart([...blocks]);
  }
  return blocks;
}

/**
 * Reads the blocks of a page, and reads them again when the delivery zone changes. The old blocks stay until all new
 * ones are loaded. Only an empty page shows each part as soon as it is loaded.
 */
export function useContentPage(identifier: string) {
  const [components, setComponents] = useState(() => getStoredBlocks(identifier));
  const [attempt, setAttempt] = useState(0);
  const [lastResult, setLastResult] = useState<{ attempt: number; error?: ApiError }>();
  const lastReadAt = useRef(0);
  const hasCurrentHeader = useRef(false);
  const zone = useSelector(zoneReduxSelector())?.join();
  const navigation = useNavigation();

  const isEmpty = useEffectEvent(() => components.length === 0);
  useEffect(() => {
    let isCurrent = true;
    const wasEmpty = isEmpty();
    lastReadAt.current = getCurrentTimeInMs();
    readAllParts(identifier, soFar => wasEmpty && isCurrent && setComponents(soFar)).then(
      blocks => {
        if (!isCurrent) return;
        setLastResult({ attempt });
        if (!blocks.length) return;
        const keepsHeader = hasCurrentHeader.current;
        hasCurrentHeader.current = true;
        setComponents(visibleBlocks =>
          wasEmpty ? blocks : mergeRefreshedBlocks(visibleBlocks, blocks, keepsHeader),
        );
        storePage(identifier, blocks);
      },
      (error: ApiError) => {
        // Marks the page as out of date, so that the app reads it again when the user returns.
        lastReadAt.current = 0;
        if (isCurrent) setLastResult({ attempt, error });
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [identifier, zone, attempt]);

  const isPageEmpty = components.length === 0;
  const hasFinished = lastResult?.attempt === attempt;
  const error = isPageEmpty && hasFinished ? lastResult.error : undefined;
  const reload = () => setAttempt(count => count + 1);
  // After an error the app tries again, even if a part of the page or an older version of it is visible.
  const tryAgain = useEffectEvent(() => hasFinished && (isPageEmpty || lastResult.error) && reload());
  useOnReturn(() => void (checkIfHomePageCacheTimerExpired(lastReadAt.current, FRESH_MINUTES) && reload()));
  useEffect(() => {
    const unsubscribers = [
      navigation.addListener('focus', () => tryAgain()),
      connectivity.watch(() => connectivity.isConnected() && tryAgain()),
    ];
    return () => unsubscribers.forEach(unsubscribe => unsubscribe());
  }, [navigation]);

  return { components, error, isLoading: isPageEmpty && !hasFinished, reload };
}
