import type { DocumentViewProps, PdfViewProps } from './types';

const whole = { border: 0, width: '100%', height: '100%' };

/** The browser's viewer has a dark edge, which lies outside of a small picture. */
const small = {
  ...whole,
  position: 'absolute' as const,
  inset: -4,
  width: 'calc(100% + 8px)',
  height: 'calc(100% + 8px)',
};

/** Whether PDF files can be shown here. Browsers of some phones download them instead, unasked. */
export const showsPdf = navigator.pdfViewerEnabled !== false;

/** The pages of a PDF file, as the browser shows them: its own bar makes them larger. */
export const PdfView = ({ address, name, isSmall }: PdfViewProps) =>
  showsPdf && (
    <iframe
      src={`${address}#view=FitH${isSmall ? '&toolbar=0&navpanes=0&scrollbar=0&page=1' : ''}`}
      title={name}
      // Nobody turns the pages of a small picture.
      inert={isSmall}
      style={isSmall ? small : whole}
    />
  );

/** A page that shows a document. It reaches nothing that the application has stored. */
export const PageView = ({ address, name }: DocumentViewProps) => (
  <iframe src={address} title={name} sandbox="allow-scripts allow-forms" style={whole} />
);
