import type { Ref } from 'react';

export interface WebPageHandle {
  scrollToTop: () => void;
}

export interface WebPageProps {
  /** A complete URL. */
  uri: string;
  title?: string;
  ref?: Ref<WebPageHandle>;
}
