import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Platform, StatusBar, Text } from 'react-native';
import { Provider } from 'react-redux';
import { startApplication } from '../../testing/application';
import { turnWheel } from '../../testing/person';
import { store } from '@/base/store/handle';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { useCurrentLocation } from '@/features/places/shared/useCurrentLocation';
import { withLocation } from '@/features/places/shared/withLocation';
import { Loader } from './loaders/Loader';
import { FocusAwareStatusBarV2 } from './screen/FocusAwareStatusBarV2';
import { SearchBarAt } from './search/SearchBarAt';
import { PickerAndroid } from './sheets/PickerAndroid';
import { RNConditional, RNIFTrue } from './visibility/conditional';

const mockPosition = jest.fn();
jest.mock('@/platform/position', () => ({
  askForPosition: async () => 'granted',
  latestPosition: async () => mockPosition(),
}));

interface Given {
  title: string;
  txtAreaCity: string;
  getDefaultUserAddressFromAPI: () => void;
}

function Page({ title, txtAreaCity, getDefaultUserAddressFromAPI }: Given) {
  const { inUAE } = useCurrentLocation();
  return <Text onPress={getDefaultUserAddressFromAPI}>{`${title}: ${txtAreaCity}, ${inUAE}`}</Text>;
}

test('components that pages outside this repository draw', async () => {
  await startApplication();
  const [onItemSelected, onChangeText] = [jest.fn(), jest.fn()];
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.replaceProperty(StatusBar, 'currentHeight', 24);

  const { rerender } = await render(<FocusAwareStatusBarV2 barStyle="light-content" />);
  expect(screen.root).toHaveStyle({ height: 24 });
  await rerender(<FocusAwareStatusBarV2 showView={false} />);
  expect(screen.toJSON()).toBeNull();
  jest.restoreAllMocks();

  // What counts as false isn't shown itself.
  await rerender(<RNIFTrue isTrue={0}>shown</RNIFTrue>);
  expect(screen.toJSON()).toBeNull();
  await rerender(
    <RNConditional condition="" renderIfTrue={<Text>many</Text>} renderIfFalse={<Text>few</Text>} />,
  );
  expect(screen.getByText('few')).toBeTruthy();

  await rerender(<SearchBarAt value="tea" onChangeText={onChangeText} />);
  await fireEvent.press(screen.getByRole('button', { name: 'Clear the search' }));
  expect(onChangeText.mock.calls).toEqual([['']]);

  const picker = (visible: boolean) => (
    <PickerAndroid
      visible={visible}
      wheelPickerData={['Card', 'Report', 'Letter']}
      selectedItem={1}
      onItemSelected={onItemSelected}
      onClose={() => {}}
    />
  );
  await rerender(picker(true));
  await turnWheel('Card', 2);
  await fireEvent.press(screen.getByText('Done'));
  await rerender(picker(false));
  await rerender(picker(true));
  await fireEvent.press(screen.getByText('Done'));
  // A new opening begins where its owner says.
  expect(onItemSelected.mock.calls).toEqual([[2], [1]]);

  await rerender(<Loader />);
  expect(screen.getByRole('progressbar')).toBeTruthy();
});

test.each([
  ['Dubai', { latitude: 25.1972, longitude: 55.2744 }, true],
  ['Riyadh', { latitude: 24.6907, longitude: 46.6851 }, false],
])('a page from outside, opened in %s, knows where things go', async (_, place, inUAE) => {
  await startApplication();
  mockPosition.mockReturnValue(place);
  const address = { areaName: 'Al Quoz', cityName: 'Dubai', latLong: '25.14,55.23' };
  store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
  const Located = withLocation()(Page);
  await render(
    <Provider store={store as never}>
      <Located title="Cart" />
    </Provider>,
  );
  await fireEvent.press(await screen.findByText(`Cart: Al Quoz, Dubai, ${inUAE}`));
  // The market has an address of its own.
  await waitFor(() => expect(screen.queryByText(/Al Quoz/)).toBeNull());
});
