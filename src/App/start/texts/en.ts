/*
 * Merges the texts of the rooms into one object and derives from it the keys that the type Texts
 * knows. The spread is shallow and goes from top to bottom: where two files hold the same key, the
 * text of the later one stays, without any complaint from the type checker. The reports come from
 * a file without a language in its name, which the Arabic collection takes as well.
 */
import testBuild from '@/App/container/testBuild/texts/en.json';
import container from '@/App/container/texts/en.json';
import analytics from '@/common/analytics/texts/en.json';
import cards from '@/common/components/cards/texts/en.json';
import codeEntry from '@/common/components/codeEntry/texts/en.json';
import fields from '@/common/components/fields/texts/en.json';
import headers from '@/common/components/headers/texts/en.json';
import images from '@/common/components/images/texts/en.json';
import media from '@/common/components/media/texts/en.json';
import picking from '@/common/components/picking/texts/en.json';
import screen from '@/common/components/screen/texts/en.json';
import search from '@/common/components/search/texts/en.json';
import sheets from '@/common/components/sheets/texts/en.json';
import status from '@/common/components/status/texts/en.json';
import constants from '@/common/constants/texts/en.json';
import formats from '@/common/helpers/texts/en.json';
import account from '@/common/texts/account/en.json';
import appointments from '@/common/texts/appointments/en.json';
import booking from '@/common/texts/booking/en.json';
import common from '@/common/texts/en.json';
import family from '@/common/texts/family/en.json';
import health from '@/common/texts/health/en.json';
import home from '@/common/texts/home/en.json';
import homecare from '@/common/texts/homecare/en.json';
import insurance from '@/common/texts/insurance/en.json';
import orders from '@/common/texts/orders/en.json';
import packages from '@/common/texts/packages/en.json';
import payment from '@/common/texts/payment/en.json';
import pharmacy from '@/common/texts/pharmacy/en.json';
import reports from '@/common/texts/reports.json';
import settings from '@/common/texts/settings/en.json';
import login from '@/Velmocore/Login/texts/en.json';
import mySettings from '@/Velmocore/MySettings/texts/en.json';

/** The English texts of all rooms. A new room adds its two lines here and in `ar.ts`. */
const english = {
  ...testBuild,
  ...container,
  ...analytics,
  ...cards,
  ...codeEntry,
  ...fields,
  ...headers,
  ...images,
  ...media,
  ...picking,
  ...screen,
  ...search,
  ...sheets,
  ...status,
  ...constants,
  ...formats,
  ...account,
  ...appointments,
  ...booking,
  ...common,
  ...family,
  ...health,
  ...home,
  ...homecare,
  ...insurance,
  ...orders,
  ...packages,
  ...payment,
  ...pharmacy,
  ...reports,
  ...settings,
  ...login,
  ...mySettings,
};
/**
 * Exported by name rather than as a bare object, because the declaration below needs something to
 * take the type of.
 */
export default english;

/**
 * Adds to the interface of another module, for the type checker alone; nothing of it remains at
 * run time.
 */
declare module '@/common/texts/text' {
  // A key added to one of the English files is known to Texts without further work, and a key
  // removed there disappears from it. The Arabic collection declares no keys, so a text that
  // exists only there stays unknown to the type.
  interface Texts extends Record<keyof typeof english, string> {}
}
