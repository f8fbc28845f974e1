/*
 * Reports the steps of choosing a country and a language to analytics. The three events go through
 * one sender, which adds the fields they share and doesn't wait for the result. The language event
 * also depends on the country held in `processValues` at that moment.
 */
import { processValues } from '@/base/store/singletons/processValues';
import { createEvent } from '@/base/analytics/events';
import {
  supportedCountryCodes,
  supportedLanguageCodes,
  type CountryCode,
  type LanguageCode,
} from '@/base/constants/app';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_OPTION } from '@/base/analytics/names/eventValues';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';

const { LOCALE_COUNTRY_SCREEN, LOCALE_LANGUAGE_SCREEN, SPLASH_SCREEN } = GA_SCREEN_NAME;
const { CATEGORY_KSA, CATEGORY_ZEKO } = GA_TABBAR_EVENT;

/**
 * `extra` is spread last, so an event can replace a shared field. The language event replaces
 * `pellio_category` in this way.
 */
const send = (event: string, screen_name: string, extra: object = {}) =>
  void createEvent(event, {
    screen_name,
    page_type: GA_EVENT_PAGE_TYPE.ONBOARDING_SCREEN,
    pellio_category: CATEGORY_ZEKO,
    referrer_page: SPLASH_SCREEN,
    ...extra,
  });

export const localeEvents = {
  shown: (isLanguage: boolean) =>
    send(GA_LOG_EVENT_HOME.SCREEN_VIEW, isLanguage ? LOCALE_LANGUAGE_SCREEN : LOCALE_COUNTRY_SCREEN),

  country: (country: CountryCode) =>
    send(GA_LOG_EVENT_HOME.COUNTRY_SELECT, LOCALE_COUNTRY_SCREEN, { option: GA_OPTION[country] }),

  // The country has to be in `processValues` before this call, or the event gets the wrong
  // category. Languages other than Arabic are reported as English.
  language: (language: LanguageCode) =>
    send(GA_LOG_EVENT_HOME.LANGUAGE_SELECT, LOCALE_LANGUAGE_SCREEN, {
      option: language === supportedLanguageCodes.AR ? GA_OPTION.AR : GA_OPTION.EN,
      pellio_category: processValues.countryCode === supportedCountryCodes.SA ? CATEGORY_KSA : CATEGORY_ZEKO,
    }),
};
