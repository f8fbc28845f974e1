import type { ReactNode } from 'react';

export interface DocumentViewProps {
  address: string;
  /** The label for screen readers. */
  name: string;
}

/** Browsers show their own loading state, and most of them their own error state. */
export interface PdfViewProps extends DocumentViewProps {
  /** Shows only the first page, as a small preview. */
  isSmall?: boolean;
  /** Shown until the pages are rendered. */
  loading: ReactNode;
  /** Called if the file can't be shown. */
  onError: () => void;
}
