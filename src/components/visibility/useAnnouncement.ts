import { useEffect, useRef } from 'react';
import { sayAloud } from '@/platform/screenReader';

/** Whoever doesn't see this text appear hears it. What shows it is a live region too. */
export function useAnnouncement(text?: string | null, isNewAtFirst = true) {
  const isNew = useRef(isNewAtFirst);
  useEffect(() => {
    if (text && isNew.current) sayAloud(text);
    isNew.current = true;
  }, [text]);
}
