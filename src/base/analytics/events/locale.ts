/*
 * Declares the events about choosing a country or a language, first during onboarding and later in
 * the settings. Both groups send the same two selection events and differ in their page, referrer
 * and category. The chosen code passes through `option`, which looks up its reported name.
 */
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_OPTION } from '@/base/analytics/names/eventValues';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { supportedCountryCodes } from '@/base/constants/app';
import { processValues } from '@/base/store/singletons/processValues';
import { defineEvent } from '../eventTable';

const { LOCALE_COUNTRY_SCREEN, LOCALE_LANGUAGE_SCREEN, MORE_MENU, Settings_Page, SPLASH_SCREEN } =
  GA_SCREEN_NAME;
const { CATEGORY_KSA, CATEGORY_ZEKO } = GA_TABBAR_EVENT;
const { COUNTRY_SELECT, LANGUAGE_SELECT, SCREEN_VIEW } = GA_LOG_EVENT_HOME;

/** The name of a country or a language in reports, by its code. */
const option = ({ code }: { code?: string }) => GA_OPTION[code!.toUpperCase()];

const onboardingPage = {
  page_type: GA_EVENT_PAGE_TYPE.ONBOARDING_SCREEN,
  pellio_category: CATEGORY_ZEKO,
  referrer_page: SPLASH_SCREEN,
} as const;

/**
 * A missing `isLanguage` reports the screen for countries.
 */
export const analyticsLocaleView = defineEvent(
  SCREEN_VIEW,
  {
    screen_name: ({ isLanguage }: { isLanguage?: boolean }) =>
      isLanguage ? LOCALE_LANGUAGE_SCREEN : LOCALE_COUNTRY_SCREEN,
    ...onboardingPage,
  },
  { argumentNames: ['isLanguage'] },
);
/**
 * `option` uppercases the code before its lookup, so 'ae' and 'AE' report the same value. It needs
 * a code, because it calls `toUpperCase` without a check.
 */
export const analyticsFirstCountry = defineEvent(
  COUNTRY_SELECT,
  { screen_name: LOCALE_COUNTRY_SCREEN, ...onboardingPage, option },
  { argumentNames: ['code'] },
);
export const analyticsFirstLanguage = defineEvent(
  LANGUAGE_SELECT,
  {
    screen_name: LOCALE_LANGUAGE_SCREEN,
    ...onboardingPage,
    // This must stay below the spread of `onboardingPage`, whose fixed category it replaces. Being
    // a function, it reads the country when the event is reported and not when the module loads.
    pellio_category: () =>
      processValues.countryCode === supportedCountryCodes.SA ? CATEGORY_KSA : CATEGORY_ZEKO,
    option,
  },
  { argumentNames: ['code'] },
);

/** Fields of later changes, which the user makes in the settings. */
const settingsFields = {
  screen_name: LOCALE_LANGUAGE_SCREEN,
  page_type: Settings_Page,
  pellio_category: { from: 'category' },
  referrer_page: MORE_MENU,
  option,
} as const;
/**
 * The order is that of the caller's arguments: first the code, then the category.
 */
const argumentNames = ['code', 'category'] as const;

export const analyticsCountryChange = defineEvent(COUNTRY_SELECT, settingsFields, { argumentNames });
export const analyticsLanguageChange = defineEvent(LANGUAGE_SELECT, settingsFields, { argumentNames });
