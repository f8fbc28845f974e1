import type { Ref } from 'react';

export interface WebPageHandle {
  scrollToTop: () => void;
}

export interface WebPageProps {
  /** A complete web address. */
  uri: string;
  title?: string;
  ref?: Ref<WebPageHandle>;
}
