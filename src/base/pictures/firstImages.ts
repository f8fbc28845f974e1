import { ArabicWordmark, LogoMark, Wordmark } from './logo';
import type { Picture } from './picture';
import { SplashScene } from './scenery';

/** Of the pictures that all features share, those that stand before the application is loaded. */
export const FirstImages = {
  VELMO_ONE_GRADIENT: LogoMark,
  HEADER_LOGO_PELLIO: Wordmark,
  HEADER_LOGO_PELLIO_AR: ArabicWordmark,
  PELLIO_SPLASH: SplashScene,
} satisfies Record<string, Picture>;
