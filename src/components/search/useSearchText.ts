import { useState } from 'react';

/** The text of a search field. The route parameters set it when the screen opens, and when they change. */
export function useSearchText(params?: { text?: string; search?: string }) {
  const textFromParams = params?.text ?? params?.search;
  const [text, setText] = useState(textFromParams ?? '');
  const [previousParams, setPreviousParams] = useState(params);
  if (params !== previousParams) {
    setPreviousParams(params);
    if (textFromParams !== undefined) setText(textFromParams);
  }
  return [text, setText] as const;
}
