/*
 * Reports a changed password and a failed change, both with the same screen, page and category
 * fields.
 */
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_KEYCLOAK_LOGIN, GA_PASSWORD_TYPE } from '@/base/analytics/names/loginEvents';
import { GA_SCREEN_NAME } from '@/base/analytics/names/screenNames';
import { defineEvent } from '../eventTable';

const settings = {
  screen_name: GA_SCREEN_NAME.Main_Settings,
  page_type: GA_SCREEN_NAME.Settings_Page,
  pellio_category: GA_TABBAR_EVENT.CATEGORY_ZEKO,
} as const;

export const analyticsPasswordChanged = defineEvent(GA_KEYCLOAK_LOGIN.PASSWORD_UPDATE, {
  ...settings,
  type: GA_SCREEN_NAME.Updating_Type,
  referrer_page: GA_SCREEN_NAME.Main_Settings,
});

/**
 * The second argument, `type`, feeds `err_type`; the event's own `type` field is a constant. Keep
 * the two apart when changing the argument names.
 */
export const analyticsPasswordError = defineEvent(
  GA_KEYCLOAK_LOGIN.PASSWORD_ERROR,
  {
    ...settings,
    error: { from: 'error' },
    err_type: { from: 'type', ifMissing: GA_KEYCLOAK_LOGIN.VALIDATION },
    type: GA_PASSWORD_TYPE.UPDATING,
    initiation_source: '',
    referrer_page: GA_SCREEN_NAME.MORE_MENU,
  },
  { argumentNames: ['error', 'type'] },
);
