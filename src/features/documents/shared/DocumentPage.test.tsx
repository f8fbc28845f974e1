import { render, screen } from '@testing-library/react-native';
import { Text as MockText } from 'react-native';
import { DocumentPage } from './DocumentPage';
import { DocumentPicture } from './DocumentPicture';

jest.mock('@/platform/documentViews', () => ({
  showsPdf: true,
  PdfView: ({ name }: { name: string }) => <MockText>{`${name} as PDF`}</MockText>,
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
