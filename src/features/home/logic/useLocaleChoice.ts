import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { analyticsFirstCountry, analyticsFirstLanguage } from '@/base/analytics/events/locale';
import {
  supportedCountryCodes,
  supportedLanguageCodes,
  type CountryCode,
  type LanguageCode,
} from '@/base/constants/app';
import { RouteContext } from '@/base/navigation/RouteContext';
import { backButton } from '@/platform/backButton';
import { useMutation } from '@/server/network/useMutation';
import { takeEarlyCountry } from './earlyCountry';
import { startLanguage, startMarket, storeCountry } from './startMarket';

/** Waits until the map is visible. This also keeps a double tap on the country from selecting a language. */
const waitForMap = () => new Promise<void>(resolve => setTimeout(resolve, 600));

/**
 * Lets the user select the country and, in Saudi Arabia, the language. While one country is being set up, no other can
 * be selected, since the data of both markets would mix. A selected language is applied after the country.
 */
export function useLocaleChoice() {
  const { changeBusinessUnit } = use(RouteContext);
  const [earlyCountry] = useState(takeEarlyCountry);
  const [country, setCountry] = useState(earlyCountry);
  const [language, setLanguage] = useState<LanguageCode>();
  const [isLanguageShown, setIsLanguageShown] = useState(false);
  const marketStart = useRef<Promise<void>>(undefined);

  const countryMutation = useMutation(async (newCountry: CountryCode) => {
    setCountry(newCountry);
    analyticsFirstCountry(newCountry);
    const mapIsVisible = waitForMap();
    await storeCountry(newCountry);
    marketStart.current = startMarket(newCountry, changeBusinessUnit);
    await mapIsVisible;
    if (newCountry === supportedCountryCodes.SA) setIsLanguageShown(true);
    await marketStart.current;
    // In the Emirates the app starts in English, without asking for a language.
    if (newCountry !== supportedCountryCodes.SA) await startLanguage(supportedLanguageCodes.EN);
  });

  useEffect(() => {
    if (earlyCountry) void countryMutation.mutateAsync(earlyCountry);
  }, []);

  const languageMutation = useMutation(async (newLanguage: LanguageCode) => {
    setLanguage(newLanguage);
    await marketStart.current;
    analyticsFirstLanguage(newLanguage);
    await startLanguage(newLanguage);
  });

  const isSaving = countryMutation.isPending || languageMutation.isPending;

  function goBack() {
    if (isSaving) return;
    setIsLanguageShown(false);
    setCountry(undefined);
    setLanguage(undefined);
  }
  const onBackButton = useEffectEvent(() => {
    goBack();
    return true;
  });
  useEffect(() => (isLanguageShown ? backButton.on(() => onBackButton()) : undefined), [isLanguageShown]);

  return {
    country,
    language,
    isLanguageShown,
    isSavingCountry: countryMutation.isPending,
    isSavingLanguage: languageMutation.isPending,
    isSaving,
    selectCountry: (newCountry: CountryCode) => void countryMutation.mutateAsync(newCountry),
    selectLanguage: (newLanguage: LanguageCode) => void languageMutation.mutateAsync(newLanguage),
    goBack,
  };
}
