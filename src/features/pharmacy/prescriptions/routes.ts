/*
 * Connects the prescription pages to the app's navigation. The interface adds the parameters of
 * these pages to the shared `Routes` type, and the list holds one entry per page. A page's module
 * is loaded by a dynamic import when its `screen` function is called, so importing the list
 * doesn't load the pages.
 */
import { RX_PAGE } from '@/base/analytics/names/pharmacyNames';
import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';
import type { RxKind } from './logic/draft';
import type { ErxParams, HomecareParams, RxSentParams } from './params';

/**
 * Merges these keys into the `Routes` interface of that module. Where a type includes `undefined`,
 * the page can open without parameters and has to read them with `params?.`. `RxSuccessful`
 * destructures its parameters directly, so its caller must pass them.
 */
declare module '@/base/navigation/routes' {
  interface Routes {
    UploadRx: (HomecareParams & ScreenViewParams & { home?: string; referrerPage?: string }) | undefined;
    PrescriptionInstructionHelp: { title?: string } | undefined;
    RxDocumentPreview: { kind: RxKind; section: number; selectedIndex: number };
    PrescriptionErx: ErxParams | undefined;
    RxSuccessful: RxSentParams;
    /** Shows a document from the web, or the current promotion leaflet. */
    PdfViewer: { title?: string; resource?: string; resourceType?: string; isPromotionLeaflet?: boolean };
  }
}

export const prescriptionScreens: readonly ScreenEntry[] = [
  {
    name: 'UploadRx',
    screen: async () => (await import('./screens/UploadRx')).UploadRx,
    initialParams: RX_PAGE,
  },
  {
    name: 'PrescriptionInstructionHelp',
    screen: async () => (await import('./screens/PrescriptionInstructionHelp')).PrescriptionInstructionHelp,
  },
  {
    name: 'RxDocumentPreview',
    screen: async () => (await import('./screens/RxDocumentPreview')).RxDocumentPreview,
  },
  {
    name: 'PrescriptionErx',
    screen: async () => (await import('./screens/PrescriptionErx')).PrescriptionErx,
  },
  {
    name: 'RxSuccessful',
    screen: async () => (await import('./screens/RxSuccessful')).RxSuccessful,
  },
  { name: 'PdfViewer', screen: async () => (await import('./screens/PdfViewer')).PdfViewer },
];
