import type { ReactNode } from 'react';

export interface DocumentViewProps {
  address: string;
  /** What a screen reader calls it. */
  name: string;
}

/** A browser shows by itself how it stands with a file. */
export interface PdfViewProps extends DocumentViewProps {
  /** The first page alone, as a small picture. */
  isSmall?: boolean;
  /** Stands in place of the pages until they are there. */
  loading: ReactNode;
  /** They can't be shown. */
  onError: () => void;
}
