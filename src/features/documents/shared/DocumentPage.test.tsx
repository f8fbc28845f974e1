import { render, screen, waitFor } from '@testing-library/react-native';
import { Text as MockText } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import * as documentViews from '@/platform/documentViews';
import { GestureRoot } from '@/platform/gestures';
import { outgoingFiles } from '@/platform/outgoingFiles';
import { isLoaderVisible } from '@/server/network/loader';
import { startApplication } from '../../../../testing/application';
import { renderScreens } from '../../../../testing/renderScreens';
import { press } from '../../../../testing/userActions';
import { viewerScreens } from '../routes';
import { DocumentPage } from './DocumentPage';
import { DocumentPicture } from './DocumentPicture';
import { DocumentPreview } from './DocumentPreview';

jest.mock('@/platform/documentViews', () => ({
  __esModule: true,
  showsPdf: true,
  PdfView: ({ name, isSmall }: { name: string; isSmall?: boolean }) => (
    <MockText>{isSmall ? 'the first page' : `${name} as PDF`}</MockText>
  ),
}));
jest.mock('@/platform/images', () => ({ Image: () => <MockText>picture</MockText> }));

const Home = () => null;

test.each([
  ['pdf', true],
  ['application/pdf', true],
  ['image/jpeg', false],
])('a file of the type %s is a PDF file: %s', async (contentType, isPdf) => {
  const file = { contentType, url: 'https://files.example/1' };
  await render(<DocumentPage file={file} name="Report" />, { wrapper: GestureRoot });
  expect(!!screen.queryByText('Report as PDF')).toBe(isPdf);
  await render(<DocumentPicture file={file} />);
  expect(!screen.queryByText('picture')).toBe(isPdf);
});

test('each PDF file of a list can be downloaded, and the loader is visible meanwhile', async () => {
  await startApplication();
  await renderScreens([{ name: 'TabBar', component: Home }, ...viewerScreens]);
  const data = ['image/jpeg', 'pdf', 'pdf'].map((contentType, index) => ({
    attachment: { contentType, url: `https://files.example/${index}` },
  }));
  navigationRef.navigate('DocumentView', { data });
  await screen.findByText('1 / 3');
  expect(screen.queryByRole('button', { name: 'Download' })).toBeNull();
  await press('Next document');
  await press('Next document');

  let finish!: (result: 'saved') => void;
  const save = jest.spyOn(outgoingFiles, 'save').mockReturnValue(new Promise(resolve => (finish = resolve)));
  await press('Download');
  expect(save.mock.lastCall![0].from).toEqual({ address: 'https://files.example/2' });
  expect(isLoaderVisible()).toBe(true);
  finish('saved');
  await waitFor(() => expect(isLoaderVisible()).toBe(false));
});

test('where whole PDF files can’t be shown, the preview of a document is its first page', async () => {
  jest.replaceProperty(documentViews as { showsPdf: boolean }, 'showsPdf', false);
  const file = { id: '1', date: '', title: 'Report', type: '', kind: 'pdf', url: 'https://files.example/1' };
  await render(<DocumentPreview file={file} />);
  expect(await screen.findByText('the first page')).toBeOnTheScreen();
});
