import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { analyticsFirstCountry, analyticsFirstLanguage } from '@/base/analytics/events/locale';
import { RouteContext } from '@/base/navigation/RouteContext';
import { useMutation } from '@/server/network/useMutation';
import {
  supportedCountryCodes,
  supportedLanguageCodes,
  type CountryCode,
  type LanguageCode,
} from '@/base/constants/app';
import { backButton } from '@/platform/backButton';
import { takeEarlyAnswer } from './earlyAnswer';
import { startLanguage, startMarket, storeCountry } from './startMarket';

/** Waits until the map is drawn, and a double tap on the country can't hit a language. */
const shownFor = () => new Promise<void>(resolve => setTimeout(resolve, 600));

/**
 * The choice of the country and, in Saudi Arabia, of the language. While one country is being set up no other can be
 * chosen, or two markets would mix; a language waits for its end.
 */
export function useLocaleChoice() {
  const { changeBusinessUnit } = use(RouteContext);
  const [early] = useState(takeEarlyAnswer);
  const [country, setCountry] = useState(early);
  const [language, setLanguage] = useState<LanguageCode>();
  const [isLanguageShown, setIsLanguageShown] = useState(false);
  const market = useRef<Promise<void>>(undefined);

  const countrySave = useMutation(async (chosen: CountryCode) => {
    setCountry(chosen);
    analyticsFirstCountry(chosen);
    const isShown = shownFor();
    await storeCountry(chosen);
    market.current = startMarket(chosen, changeBusinessUnit);
    await isShown;
    if (chosen === supportedCountryCodes.SA) setIsLanguageShown(true);
    await market.current;
    // The other market speaks English only.
    if (chosen !== supportedCountryCodes.SA) await startLanguage(supportedLanguageCodes.EN);
  });

  useEffect(() => {
    if (early) void countrySave.mutate(early);
  }, []);

  const languageSave = useMutation(async (chosen: LanguageCode) => {
    setLanguage(chosen);
    await market.current;
    analyticsFirstLanguage(chosen);
    await startLanguage(chosen);
  });

  const isSaving = countrySave.isPending || languageSave.isPending;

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
    isSavingCountry: countrySave.isPending,
    isSavingLanguage: languageSave.isPending,
    isSaving,
    chooseCountry: (chosen: CountryCode) => void countrySave.mutate(chosen),
    chooseLanguage: (chosen: LanguageCode) => void languageSave.mutate(chosen),
    goBack,
  };
}
