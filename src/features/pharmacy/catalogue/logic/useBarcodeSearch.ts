import { useNavigation, useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { Vibration } from 'react-native';
import { ERROR_TYPE } from '@/base/analytics/names/eventValues';
import { GA_LOG_EVENT_SEARCH } from '@/base/analytics/names/pharmacyEvents';
import { GA_SEARCH_EVENTS_PARAMS_VALUES } from '@/base/analytics/names/pharmacyNames';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import type { StackNavigation } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getLocalizedText } from '@/base/texts/text';
import { commonAnalyticsBarcode } from '@/server/network/errorTexts';
import { sendRequest } from '@/server/network/sendRequest';
import { useMutation } from '@/server/network/useMutation';
import { getProductsBySearch } from '../../data/products';
import { getProductNumber, getSearchedCodes, hasValidLength } from './barcodes';

const { VELMO_LENS_MANUAL_SCAN, VELMO_LENS_PAGE, VELMO_LENS_SCREEN } = GA_SEARCH_EVENTS_PARAMS_VALUES;
const CAMERA_SCAN = 'velmo lens scan';

/** A code that stays in front of the camera is searched for again only after this time. */
const SAME_CODE_MS = 2000;
/** The time that a camera may need to start. */
const CAMERA_START_MS = 3000;

async function findSku(code: string) {
  for (const searchedCode of getSearchedCodes(code)) {
    const query = { page: 0, pageSize: 10, includeFacets: false, q: `barCode:${searchedCode}` };
    const { data } = await sendRequest(getProductsBySearch, {
      params: userZoneValueSendToAPIs(query, false, true) as typeof query,
    });
    if (data?.[0]) return data[0].sku;
  }
  return undefined;
}

/** Finds a product by its barcode, which the camera scans or the user types. */
export function useBarcodeSearch(category?: string) {
  const { push, isFocused } = useNavigation<StackNavigation>();
  const isScreenFocused = useIsFocused();
  const [typedCode, setTypedCode] = useState<string>();
  const [formError, setFormError] = useState('');
  const [isNotFound, setIsNotFound] = useState(false);
  /** The last searches by their codes, since the camera may see several codes at the same time. */
  const scans = useRef(new Map<string, { at: number; isFound: boolean }>());
  // The pack that the user has scanned may still be in front of the camera. Don't open its product again until the pack
  // has been removed.
  useOnReturn(() => {
    for (const scan of scans.current.values()) if (scan.isFound) scan.at = Date.now() + CAMERA_START_MS;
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
    setIsNotFound(false);
    // Packs that have left the picture can be scanned again as soon as the user returns.
    for (const [previousCode, { at }] of scans.current)
      if (Date.now() - at > SAME_CODE_MS) scans.current.delete(previousCode);
    const sku = await findSku(code).catch(() => undefined);
    // The user has left the page meanwhile.
    if (!isFocused()) return;
    Vibration.vibrate();
    scans.current.set(code, { at: Date.now(), isFound: !!sku });
    if (sku) {
      setTypedCode(undefined);
      const initiation_source = isTyped ? VELMO_LENS_MANUAL_SCAN : CAMERA_SCAN;
      return push('ProductDetails', { item: { sku, initiation_source } });
    }
    const error = getLocalizedText('searchBarcode.noProductFound');
    report(error, isTyped ? ERROR_TYPE.VALIDATION_ERROR : ERROR_TYPE.API_ERROR);
    if (isTyped) setFormError(error);
    else setIsNotFound(true);
  });

  const isFormOpen = typedCode !== undefined;
  return {
    isScreenFocused,
    isScanning: isScreenFocused && !isFormOpen && !search.isPending,
    isSearching: search.isPending,
    isNotFound,
    onScan(text: string) {
      const number = getProductNumber(text);
      if (!number) return;
      // The square code and the barcode of a pack lead to the same search.
      const [code] = getSearchedCodes(number);
      const previousScan = scans.current.get(code);
      const now = Date.now();
      if (!previousScan || now - previousScan.at > SAME_CODE_MS) void search.mutateAsync(code, false);
      else if (previousScan.isFound) previousScan.at = Math.max(previousScan.at, now);
    },
    form: {
      isOpen: isFormOpen,
      text: typedCode ?? '',
      error: formError,
      open() {
        setFormError('');
        setTypedCode('');
      },
      close: () => setTypedCode(undefined),
      changeText(text: string) {
        setFormError('');
        setTypedCode(text);
      },
      submit() {
        if (hasValidLength(typedCode ?? '')) void search.mutateAsync(typedCode!, true);
        else
          setFormError(report(getLocalizedText('searchBarcode.invalidCheck'), ERROR_TYPE.VALIDATION_ERROR));
      },
    },
  };
}
export type BarcodeSearch = ReturnType<typeof useBarcodeSearch>;
