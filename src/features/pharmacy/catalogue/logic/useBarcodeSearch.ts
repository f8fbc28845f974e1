import { useNavigation, useIsFocused } from '@react-navigation/native';
import type { StackNavigation } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useRef, useState } from 'react';
import { Vibration } from 'react-native';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import { GA_LOG_EVENT_SEARCH } from '@/base/analytics/names/pharmacyEvents';
import { GA_SEARCH_EVENTS_PARAMS_VALUES } from '@/base/analytics/names/pharmacyNames';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { getLocalizedText } from '@/base/texts/text';
import { commonAnalyticsBarcode } from '@/server/network/errorTexts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { getProductsBySearch } from '../../data/products';
import { canBeCode, searchedCode } from './barcodes';

const { VELMO_LENS_MANUAL_SCAN, VELMO_LENS_PAGE, VELMO_LENS_SCREEN } = GA_SEARCH_EVENTS_PARAMS_VALUES;
const BY_CAMERA = 'velmo lens scan';

/** What stays in front of the camera isn't searched for again at once. */
const SAME_CODE_MS = 2000;
/** How long a camera may take until it sees again. */
const CAMERA_MS = 3000;

const skuOf = async (code: string) => {
  const wanted = { page: 0, pageSize: 10, includeFacets: false, q: `barCode:${code}` };
  const { data } = await sendRequest(getProductsBySearch, {
    params: userZoneValueSendToAPIs(wanted, false, true) as typeof wanted,
  });
  return data?.[0]?.sku;
};

/** Finds a product by the code on its pack: seen by the camera, or typed into a form above it. */
export function useBarcodeSearch(category?: string) {
  const { push, isFocused } = useNavigation<StackNavigation>();
  const isInFront = useIsFocused();
  const [typed, setTyped] = useState<string>();
  const [fault, setFault] = useState('');
  const [isUnknown, setIsUnknown] = useState(false);
  const last = useRef({ code: '', at: 0, isFound: false });
  // The pack whose product was open may still lie there. It has to leave the picture before it opens that again.
  useOnReturn(() => {
    if (last.current.isFound) last.current.at = Date.now() + CAMERA_MS;
  });

  function report(error: string, err_type: string) {
    commonAnalyticsBarcode(GA_LOG_EVENT_SEARCH.BARCODE_SCAN_ERROR, {
      screen_name: VELMO_LENS_SCREEN,
      page_type: VELMO_LENS_PAGE,
      pellio_category: category,
      error,
      err_type,
    });
    return error;
  }

  const search = useMutation(async (code: string, isTyped: boolean) => {
    setIsUnknown(false);
    // A typed code is searched as it is: the camera may have found nothing with the leading zero.
    const sku = await skuOf(isTyped ? code : searchedCode(code)).catch(() => undefined);
    // Somebody has gone elsewhere meanwhile.
    if (!isFocused()) return;
    Vibration.vibrate();
    last.current = { code, at: Date.now(), isFound: !!sku };
    if (sku) {
      setTyped(undefined);
      const initiation_source = isTyped ? VELMO_LENS_MANUAL_SCAN : BY_CAMERA;
      return push('ProductDetails', { item: { sku, initiation_source } });
    }
    const error = getLocalizedText('searchBarcode.noProductFound');
    report(error, isTyped ? ERROR_TYPE.VALIDATION_ERROR : ERROR_TYPE.API_ERROR);
    if (isTyped) setFault(error);
    else setIsUnknown(true);
  });

  const isFormOpen = typed !== undefined;
  return {
    isInFront,
    isReading: isInFront && !isFormOpen && !search.isPending,
    isSearching: search.isPending,
    isUnknown,
    see(code: string) {
      const { code: before, at, isFound } = last.current;
      const now = Date.now();
      if (code !== before || now - at > SAME_CODE_MS) void search.mutate(code, false);
      else if (isFound) last.current.at = Math.max(at, now);
    },
    form: {
      isOpen: isFormOpen,
      text: typed ?? '',
      fault,
      open() {
        setFault('');
        setTyped('');
      },
      close: () => setTyped(undefined),
      type(text: string) {
        setFault('');
        setTyped(text);
      },
      submit() {
        if (canBeCode(typed ?? '')) void search.mutate(typed!, true);
        else setFault(report(getLocalizedText('searchBarcode.invalidCheck'), ERROR_TYPE.VALIDATION_ERROR));
      },
    },
  };
}
export type BarcodeSearch = ReturnType<typeof useBarcodeSearch>;
