import type { ScreenEntry } from '@/base/navigation/createStack';
import type { AttachedFile } from './shared/readDocument';

declare module '@/base/navigation/routes' {
  interface Routes {
    DocumentView: { title?: string; data: AttachedFile[]; selectedIndex?: number };
  }
}

export const viewerScreens: readonly ScreenEntry[] = [
  { name: 'DocumentView', screen: async () => (await import('./screens/DocumentView')).DocumentView },
];
