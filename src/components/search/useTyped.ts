import { useState } from 'react';

/** The text of a search field. Whoever opens the screen, or comes back to it, may say what stands there. */
export function useTyped(params?: { text?: string; search?: string }) {
  const given = params?.text ?? params?.search;
  const [typed, setTyped] = useState(given ?? '');
  const [taken, setTaken] = useState(params);
  if (params !== taken) {
    setTaken(params);
    if (given !== undefined) setTyped(given);
  }
  return [typed, setTyped] as const;
}
