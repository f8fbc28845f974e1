import { render, screen } from '@testing-library/react-native';
import { Text as MockText } from 'react-native';
import * as documentViews from '@/platform/documentViews';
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

test.each([
  ['pdf', true],
  ['application/pdf', true],
  ['image/jpeg', false],
])('a file of the type %s is a PDF file: %s', async (contentType, isPdf) => {
  const file = { contentType, url: 'https://files.example/1' };
  await render(<DocumentPage file={file} name="Report" />);
  expect(!!screen.queryByText('Report as PDF')).toBe(isPdf);
  await render(<DocumentPicture file={file} />);
  expect(!screen.queryByText('picture')).toBe(isPdf);
});

test('where whole PDF files can’t be shown, the preview of a document is its first page', async () => {
  jest.replaceProperty(documentViews as { showsPdf: boolean }, 'showsPdf', false);
  const file = { id: '1', date: '', title: 'Report', type: '', kind: 'pdf', url: 'https://files.example/1' };
  await render(<DocumentPreview file={file} />);
  expect(await screen.findByText('the first page')).toBeOnTheScreen();
});
