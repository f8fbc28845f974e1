import { useEffect, useRef } from 'react';
import { announce } from '@/platform/screenReader';

/** Lets screen readers announce a text when it appears or changes. The element that shows it is a live region too. */
export function useAnnouncement(text?: string | null, announcesFirstText = true) {
  const shouldAnnounce = useRef(announcesFirstText);
  useEffect(() => {
    if (text && shouldAnnounce.current) announce(text);
    shouldAnnounce.current = true;
  }, [text]);
}
