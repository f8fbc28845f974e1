// Texts whose features have no room of their own yet. A feature that gets one takes its folder along.
import type account from './account/en.json';
import type appointments from './appointments/en.json';
import type booking from './booking/en.json';
import type family from './family/en.json';
import type health from './health/en.json';
import type home from './home/en.json';
import type homecare from './homecare/en.json';
import type insurance from './insurance/en.json';
import type orders from './orders/en.json';
import type packages from './packages/en.json';
import type payment from './payment/en.json';
import type pharmacy from './pharmacy/en.json';
import type reports from './reports.json';
import type settings from './settings/en.json';
import type common from './en.json';

/**
 * The English files decide which keys exist: one that is added to another language alone doesn't
 * become part of this type. Since the imports are of types, none of these texts are loaded through
 * here.
 */
type Key =
  | keyof typeof common
  | keyof typeof account
  | keyof typeof appointments
  | keyof typeof booking
  | keyof typeof family
  | keyof typeof health
  | keyof typeof home
  | keyof typeof homecare
  | keyof typeof insurance
  | keyof typeof orders
  | keyof typeof packages
  | keyof typeof payment
  | keyof typeof pharmacy
  | keyof typeof reports
  | keyof typeof settings;

/**
 * This merges into the `Texts` interface instead of replacing it, so other modules can add their
 * own keys the same way. A key declared twice does no harm while both say `string`.
 */
declare module '@/common/texts/text' {
  interface Texts extends Record<Key, string> {}
}
