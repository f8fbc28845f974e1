import { ArabicWordmark, LogoMark, Wordmark } from './logo';
import type { Picture } from './picture';
import { SplashScene } from './scenery';

/** The shared images that are already visible while the app is loading. */
export const StartImages = {
  VELMO_ONE_GRADIENT: LogoMark,
  HEADER_LOGO_PELLIO: Wordmark,
  HEADER_LOGO_PELLIO_AR: ArabicWordmark,
  PELLIO_SPLASH: SplashScene,
} satisfies Record<string, Picture>;
