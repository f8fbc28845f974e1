import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { File } from 'expo-file-system';
import { Text } from 'react-native';
import { PdfView } from '.';

// The library by which the phone's PDF view would load a file itself.
jest.mock('react-native-blob-util', () => ({ fs: { dirs: { CacheDir: '/cache' } } }));

const view = () => screen.container.queryAll(({ type }) => /pdf/i.test(String(type)))[0];
const show = (onError = jest.fn()) =>
  render(
    <PdfView
      address="https://pellio.example/results.pdf"
      name="Results"
      loading={<Text>Loading</Text>}
      onError={onError}
    />,
  );

test('the pages replace the loading sign once they are drawn, and leave no copy behind', async () => {
  let copy: File | undefined;
  jest.spyOn(File, 'downloadFileAsync').mockImplementation(async (_, file) => {
    copy = file as File;
    copy.create();
    return copy;
  });
  await show();
  screen.getByText('Loading');
  expect(view()!.props.path).toBe(copy!.uri.replace('file://', ''));
  await fireEvent(view()!, 'change', { nativeEvent: { message: 'loadComplete|2|100|140|[]' } });
  expect(screen.queryByText('Loading')).toBeNull();
  expect(copy!.exists).toBe(true);
  await screen.unmount();
  await act(async () => {});
  expect(copy!.exists).toBe(false);
});

test('a file that can’t be loaded is reported to the screen', async () => {
  jest.spyOn(File, 'downloadFileAsync').mockRejectedValue(new Error('404'));
  const onError = jest.fn();
  await show(onError);
  expect(onError).toHaveBeenCalledTimes(1);
});
