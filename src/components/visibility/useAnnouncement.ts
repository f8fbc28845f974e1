import { useEffect } from 'react';
import { sayAloud } from '@/platform/screenReader';

/** Whoever doesn't see this text appear hears it. What shows it is a live region too. */
export function useAnnouncement(text?: string | null) {
  useEffect(() => {
    if (text) sayAloud(text);
  }, [text]);
}
