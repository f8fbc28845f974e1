import { goBackOrHome, openHome, resetToHome } from '@/base/navigation/home';
import type { CardPageSource } from '../params';

/** Closes a page with cards, and returns to the screen or to the home page. */
export function leaveCards(source: CardPageSource = {}) {
  if (source.isFromBookings) openHome();
  else if (source.isFromQuickLink) resetToHome();
  else goBackOrHome();
}
