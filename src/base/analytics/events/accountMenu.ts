/*
 * Sends the events of the account menu: presses on its tiles and rows, and the start of a sign-in.
 * Where an event reports the current page, it asks `focusedScreen` at the moment of sending, so
 * these functions must be called before the app navigates away.
 */
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_CDM_EVENTS } from '@/base/analytics/names/consultationEvents';
import { GA_MORE, GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { gaActiveCategory } from '@/base/helpers/businessLines';
import { focusedScreen } from '@/base/navigation/ref';
import { defineComputedEvent, defineEvent } from '../eventTable';
import { analyticsGlobalButtonClick } from './content';

const pellio_category = GA_TABBAR_EVENT.CATEGORY_VELMO_CORE;

/** The user presses the tile of a business line. */
export const analyticsModuleClick = (button_name: string, module: string) =>
  analyticsGlobalButtonClick({
    ...focusedScreen(),
    button_name,
    button_location: GA_MORE.BOTTOM_SHEET,
    pellio_category: gaActiveCategory(module),
  });

/**
 * The fields of the focused screen are spread first, so the ones named here win if both contain
 * the same key.
 */
export const analyticsMenuClick = defineComputedEvent(GA_MORE.MENU_CLICK, (clicked_menu: string) => ({
  ...focusedScreen(),
  clicked_menu,
  location: GA_MORE.BOTTOM_SHEET,
  pellio_category,
}));

/** The user presses the row of the care programme, whose event has fields of its own. */
export const analyticsCarePlanClick = defineEvent(GA_CDM_EVENTS.MENU_CLICK, {
  screen_name: GA_SCREEN_NAME.MORE_MENU,
  location: GA_MORE.BOTTOM_SHEET,
  // As a function, this is read at each press. A plain value would be fixed when the module loads.
  page_type: () => focusedScreen().page_type,
  clicked_menu: 'wellness_roadmap',
});

export const analyticsAccountSignIn = defineEvent(GA_VELMO_HOME.LOGIN_REGISTRATION_INITIATION, {
  screen_name: 'account screen',
  page_type: 'account page',
  pellio_category,
});
