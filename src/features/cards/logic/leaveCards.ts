import { goBackOrHome, openHome, resetToHome } from '@/base/navigation/home';
import type { CardPageSource } from '../params';

/** Closes a page with cards. Returns to the previous screen, or to the home page, depending on what has opened it. */
export function leaveCards(source: CardPageSource = {}) {
  if (source.isFromBookings) openHome();
  else if (source.isFromQuickLink) resetToHome();
  else goBackOrHome();
}
