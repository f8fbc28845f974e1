import type { DocumentViewProps, PdfViewProps } from './types';

const fullSize = { border: 0, width: '100%', height: '100%' };

/** The browser's PDF viewer has a dark border. In a small preview, this style moves the border out of sight. */
const previewStyle = {
  ...fullSize,
  position: 'absolute' as const,
  inset: -4,
  width: 'calc(100% + 8px)',
  height: 'calc(100% + 8px)',
};

/** The first page of a PDF file as a picture, as wide as its parent. The page itself has no background. */
const firstPageStyle = {
  flexShrink: 0,
  width: '100%',
  minHeight: '100%',
  objectFit: 'contain' as const,
  objectPosition: 'top',
  backgroundColor: 'white',
};

/** iPhones and iPads show only the first page of a PDF file inside a page. iPads call themselves Macs. */
const isAppleTouchScreen = /Mac/.test(navigator.userAgent) && navigator.maxTouchPoints > 1;

/** Whether whole PDF files can be shown. The browsers of some phones download them instead, without asking. */
export const showsPdf = navigator.pdfViewerEnabled !== false && !isAppleTouchScreen;

/** Shows a PDF file in the browser's own viewer, which has a toolbar for zooming. */
export function PdfView({ address, name, isSmall, onError }: PdfViewProps) {
  // In a frame, iPhones and iPads would enlarge the first page so much that only a corner of it is visible.
  if (isAppleTouchScreen)
    return isSmall && <img src={address} alt={name} onError={onError} style={firstPageStyle} />;
  return (
    showsPdf && (
      <iframe
        src={`${address}#view=FitH${isSmall ? '&toolbar=0&navpanes=0&scrollbar=0&page=1' : ''}`}
        title={name}
        // A small preview can't be scrolled.
        inert={isSmall}
        style={isSmall ? previewStyle : fullSize}
      />
    )
  );
}

/** Shows a document on a web page, which can't access any data of the app. */
export const PageView = ({ address, name }: DocumentViewProps) => (
  <iframe src={address} title={name} sandbox="allow-scripts allow-forms" style={fullSize} />
);
