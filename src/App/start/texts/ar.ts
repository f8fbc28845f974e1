import testBuild from '@/App/container/testBuild/texts/ar.json';
import container from '@/App/container/texts/ar.json';
import analytics from '@/common/analytics/texts/ar.json';
import cards from '@/common/components/cards/texts/ar.json';
import codeEntry from '@/common/components/codeEntry/texts/ar.json';
import fields from '@/common/components/fields/texts/ar.json';
import headers from '@/common/components/headers/texts/ar.json';
import images from '@/common/components/images/texts/ar.json';
import media from '@/common/components/media/texts/ar.json';
import picking from '@/common/components/picking/texts/ar.json';
import screen from '@/common/components/screen/texts/ar.json';
import search from '@/common/components/search/texts/ar.json';
import sheets from '@/common/components/sheets/texts/ar.json';
import status from '@/common/components/status/texts/ar.json';
import constants from '@/common/constants/texts/ar.json';
import formats from '@/common/helpers/texts/ar.json';
import account from '@/common/texts/account/ar.json';
import appointments from '@/common/texts/appointments/ar.json';
import common from '@/common/texts/ar.json';
import booking from '@/common/texts/booking/ar.json';
import family from '@/common/texts/family/ar.json';
import health from '@/common/texts/health/ar.json';
import home from '@/common/texts/home/ar.json';
import homecare from '@/common/texts/homecare/ar.json';
import insurance from '@/common/texts/insurance/ar.json';
import orders from '@/common/texts/orders/ar.json';
import packages from '@/common/texts/packages/ar.json';
import payment from '@/common/texts/payment/ar.json';
import pharmacy from '@/common/texts/pharmacy/ar.json';
import reports from '@/common/texts/reports.json';
import settings from '@/common/texts/settings/ar.json';
import login from '@/Velmocore/Login/texts/ar.json';
import mySettings from '@/Velmocore/MySettings/texts/ar.json';

/** The Arabic texts of all rooms, as in `en.ts`. */
export default {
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
  ...common,
  ...booking,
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
