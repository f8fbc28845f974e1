import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { File } from 'expo-file-system';
import { Text } from 'react-native';
import { PdfView } from '.';

// The PDF library would use this module to download a file itself.
jest.mock('react-native-blob-util', () => ({ fs: { dirs: { CacheDir: '/cache' } } }));

const findPdfView = () => screen.container.queryAll(({ type }) => /pdf/i.test(String(type)))[0];
const renderPdf = (onError = jest.fn()) =>
  render(
    <PdfView
      address="https://pellio.example/results.pdf"
      name="Results"
      loading={<Text>Loading</Text>}
      onError={onError}
    />,
  );

test('the pages replace the loading indicator when they are rendered, and the file’s copy is deleted afterwards', async () => {
  let copy: File | undefined;
  jest.spyOn(File, 'downloadFileAsync').mockImplementation(async (_, file) => {
    copy = file as File;
    copy.create();
    return copy;
  });
  await renderPdf();
  screen.getByText('Loading');
  expect(findPdfView()!.props.path).toBe(copy!.uri.replace('file://', ''));
  await fireEvent(findPdfView()!, 'change', { nativeEvent: { message: 'loadComplete|2|100|140|[]' } });
  expect(screen.queryByText('Loading')).toBeNull();
  expect(copy!.exists).toBe(true);
  await screen.unmount();
  await act(async () => {});
  expect(copy!.exists).toBe(false);
});

test('the screen is told if a file can’t be loaded', async () => {
  jest.spyOn(File, 'downloadFileAsync').mockRejectedValue(new Error('404'));
  const onError = jest.fn();
  await renderPdf(onError);
  expect(onError).toHaveBeenCalledTimes(1);
});

test('an iPhone’s browser, which can’t show a whole PDF file, shows the first page as a preview', async () => {
  const browser = { userAgent: 'iPhone OS 18_5 like Mac OS X', maxTouchPoints: 5 };
  jest.spyOn(globalThis, 'navigator', 'get').mockReturnValue(browser as Navigator);
  // This module reads the browser's name when it is loaded.
  const web = require('./index.web') as typeof import('./index.web');
  expect(web.showsPdf).toBe(false);
  const onError = jest.fn();
  await render(
    <web.PdfView address="https://a.example/1.pdf" name="" isSmall loading={null} onError={onError} />,
  );
  const [picture] = screen.container.queryAll(({ type }) => type === 'img');
  expect(picture!.props.src).toBe('https://a.example/1.pdf');
  await fireEvent(picture!, 'error');
  expect(onError).toHaveBeenCalledTimes(1);
});
