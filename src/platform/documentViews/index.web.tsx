import type { DocumentViewProps, PdfViewProps } from './types';

const whole = { border: 0, width: '100%', height: '100%' };

/** The pages of a PDF file, as the browser shows them. */
export const PdfView = ({ address, name, isSmall }: PdfViewProps) => (
  <iframe
    src={`${address}#toolbar=0&view=FitH${isSmall ? '&navpanes=0&scrollbar=0&page=1' : ''}`}
    title={name}
    // Nobody turns the pages of a small picture.
    inert={isSmall}
    style={whole}
  />
);

/** A page that shows a document. It reaches nothing that the application has stored. */
export const PageView = ({ address, name }: DocumentViewProps) => (
  <iframe src={address} title={name} sandbox="allow-scripts allow-forms" style={whole} />
);
