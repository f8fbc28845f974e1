import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Platform, StatusBar, Text } from 'react-native';
import { Provider } from 'react-redux';
import { userPreferencesCreators } from '@/base/store/slices/userPreferences';
import { store } from '@/base/store/store';
import { useCurrentLocation } from '@/features/places/shared/useCurrentLocation';
import { withLocation } from '@/features/places/shared/withLocation';
import { startApplication } from '../../testing/application';
import { turnWheel } from '../../testing/userActions';
import { SelectedAddress } from './addresses/SelectedAddress';
import { DoctorFilterModalDynamic } from './filters/DoctorFilterModalDynamic';
import { FilterCard } from './filters/FilterCard';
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

interface PageProps {
  title: string;
  txtAreaCity: string;
  getDefaultUserAddressFromAPI: () => void;
}

function Page({ title, txtAreaCity, getDefaultUserAddressFromAPI }: PageProps) {
  const { inUAE } = useCurrentLocation();
  return <Text onPress={getDefaultUserAddressFromAPI}>{`${title}: ${txtAreaCity}, ${inUAE}`}</Text>;
}

test('components that only pages outside this repository use', async () => {
  await startApplication();
  const [onItemSelected, onChangeText] = [jest.fn(), jest.fn()];
  jest.replaceProperty(Platform, 'OS', 'android');
  jest.replaceProperty(StatusBar, 'currentHeight', 24);

  const { rerender } = await render(<FocusAwareStatusBarV2 barStyle="light-content" />);
  expect(screen.root).toHaveStyle({ height: 24 });
  await rerender(<FocusAwareStatusBarV2 showView={false} />);
  expect(screen.toJSON()).toBeNull();
  jest.restoreAllMocks();

  // A falsy value isn't rendered itself.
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
  // A new opening starts with the item that the parent has selected.
  expect(onItemSelected.mock.calls).toEqual([[2], [1]]);

  await rerender(<Loader />);
  expect(screen.getByRole('progressbar')).toBeTruthy();
});

test.each([
  ['with all its parts', {}, ['Delivery address', 'Home', 'Al Quoz']],
  ['without the type of the address', { showTypeOfAddress: false }, ['Delivery address', 'Al Quoz']],
  ['without an address', { showAddAddressButton: true }, ['Delivery address', 'Add address']],
  [
    'with a button to change it',
    { showChangeButton: true },
    ['Delivery address', 'Change', 'Home', 'Al Quoz'],
  ],
  ['for a visit', { HCCart: true }, ['Where should we visit you?', 'Home', 'Al Quoz']],
])('the card of an address with both callbacks, %s', async (_, options, expected) => {
  const [onChangePress, onAddAddressPress] = [jest.fn(), jest.fn()];
  const flags = { showChangeButton: false, showAddAddressButton: false, ...options };
  await render(<SelectedAddress address="Al Quoz" {...flags} {...{ onChangePress, onAddAddressPress }} />);
  const allTexts = [
    'Delivery address',
    'Where should we visit you?',
    'Change',
    'Add address',
    'Home',
    'Al Quoz',
  ];
  expect(allTexts.filter(text => screen.queryByText(text)).sort()).toEqual([...expected].sort());
});

test('filter cards change the list of their page, with one selected value in each group', async () => {
  const selectedItems: { title: string; value: string }[] = [];
  const handlePress = jest.fn();
  const items = [
    { id: 0, title: 'Brand', values: ['A', 'B'] },
    { id: 1, title: 'Form', values: ['B'] },
    { id: 2, title: 'Empty' },
  ];
  const groups = () =>
    items.map(item => <FilterCard key={item.id} {...{ item, selectedItems, handlePress }} />);
  const { rerender } = await render(<>{groups()}</>);
  expect(screen.queryByText('Empty')).toBeNull();
  const getCheckedStates = () =>
    screen.getAllByRole('checkbox').map(chip => chip.props.accessibilityState?.checked);
  const steps = [
    [0, [true, false, false]],
    [2, [true, false, true]],
    [1, [false, true, true]],
    [1, [false, false, true]],
  ] as const;
  for (const [index, expected] of steps) {
    await fireEvent.press(screen.getAllByRole('checkbox')[index]!);
    await rerender(<>{groups()}</>);
    expect(getCheckedStates()).toEqual(expected);
  }
  expect(handlePress.mock.calls.every(([list]) => list === selectedItems)).toBe(true);
});

test('a page outside this repository requests new results when the user selects a filter', async () => {
  const buckets = (...keys: string[]) => keys.map(key => ({ key, displayName: key, count: 1 }));
  const facet = { priority: 1, dataType: 'multi_select' } as const;
  const callFilterDataApi = jest.fn();
  await render(
    <DoctorFilterModalDynamic
      visible
      filterList={[{ ...facet, key: 'gender', name: 'Gender', facetBuckets: buckets('Female & male') }]}
      filterCount={1}
      isLoading={false}
      screen_name="doctors"
      page_type="doctors"
      onClose={() => {}}
      clearFilter={() => {}}
      setMainFilterData={() => {}}
      callFilterDataApi={callFilterDataApi}
    />,
  );
  await fireEvent.press(screen.getByText(/^Female/));
  const selectedFilters = [
    expect.objectContaining({ facetBuckets: [expect.objectContaining({ isSelected: true })] }),
  ];
  expect(callFilterDataApi.mock.calls).toEqual([['gender:Female%20%26%20male', selectedFilters]]);
});

test.each([
  ['Dubai', { latitude: 25.1972, longitude: 55.2744 }, true],
  ['Riyadh', { latitude: 24.6907, longitude: 46.6851 }, false],
])(
  'a page outside this repository, opened in %s, gets the delivery address and the country',
  async (_, position, inUAE) => {
    await startApplication();
    mockPosition.mockReturnValue(position);
    const address = { areaName: 'Al Quoz', cityName: 'Dubai', latLong: '25.14,55.23' };
    store.dispatch(userPreferencesCreators.setEpharmacyUserAddress(address));
    const Located = withLocation()(Page);
    await render(
      <Provider store={store as never}>
        <Located title="Cart" />
      </Provider>,
    );
    await fireEvent.press(await screen.findByText(`Cart: Al Quoz, Dubai, ${inUAE}`));
    // The press sets the default address of the market.
    await waitFor(() => expect(screen.queryByText(/Al Quoz/)).toBeNull());
  },
);
