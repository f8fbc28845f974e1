import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, screen } from '@testing-library/react-native';
import { Dimensions, Linking, StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { AppProviders } from '@/app/start/AppProviders';
import { startStore } from '@/app/start/store';
import { restoreState } from '@/base/store/parts';
import { store } from '@/base/store/store';
import { flagService } from '@/platform/flags';
import { press } from '../../../../testing/userActions';
import { toComponents } from '../logic/components';
import { openContentLink } from '../logic/openContentLink';
import { CMSContentRenderer } from './CMSContentRenderer';

jest.mock('../logic/openContentLink', () => ({ openContentLink: jest.fn() }));

const Stack = createNativeStackNavigator();

/** Renders a page with these blocks, in the format of the content service. */
async function draw(...components: Record<string, unknown>[]) {
  const page = toComponents({ data: { title: 'Page', sections: [{ components }] } });
  await render(
    <Provider store={store as never}>
      <AppProviders>
        <NavigationContainer>
          <Stack.Navigator>
            <Stack.Screen name="page">
              {() => <CMSContentRenderer components={page} identifier="page" header={<></>} empty={null} />}
            </Stack.Screen>
          </Stack.Navigator>
        </NavigationContainer>
      </AppProviders>
    </Provider>,
  );
}

beforeEach(() => startStore());

it('a page leaves out blocks that it can’t show, and shows the others', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await draw(
    { __component: 'block.from-next-year', title: 'Unknown' },
    { __component: 'constructor' },
    { __component: 'grid.six-in-one', title: 'Empty', media: [] },
    { __component: 'block.info-cards', title: 'Damaged', media: [{ title: { not: 'a text' } }] },
    { __component: 'block.html', content: '<p>For the website</p>', visibility: 'Web' },
    { __component: 'block.html-card', title: 'Card', description: '<p>Hello\\n</p><p><br></p>' },
  );
  expect(await screen.findByText('Hello')).toBeOnTheScreen();
  for (const title of ['Unknown', 'Empty', 'Damaged', 'For the website'])
    expect(screen.queryByText(title)).toBeNull();
});

it('a guest doesn’t see the invitation to refer friends', async () => {
  await draw(
    { __component: 'block.referral', title: 'Friends' },
    { __component: 'block.html-card', description: '<p>Hello</p>' },
  );
  await screen.findByText('Hello');
  expect(screen.queryByText('Friends')).toBeNull();
});

it.each([
  ['who can refer friends sees the invitation', true, true, 1],
  ['who can’t refer friends doesn’t see the invitation', false, true, 0],
  ['doesn’t see the invitation while referrals are switched off', true, false, 0],
])('a user %s', async (_, referralEligibility, referral_enabled, count) => {
  jest.spyOn(flagService, 'record').mockReturnValue({ enabled: true, value: { referral_enabled } });
  const { velmocore, userReducer, ...otherSlices } = store.getState();
  const loggedInUser = { ...userReducer.loggedInUser, userId: '1' };
  const eligibility = { ...velmocore.referralEligibility, data: { referralEligibility } };
  store.dispatch(
    restoreState({
      ...otherSlices,
      velmocore: { ...velmocore, referralEligibility: eligibility },
      userReducer: { ...userReducer, loggedInUser },
    }),
  );
  // The invitation is still being read.
  globalThis.fetch = () => new Promise(() => {});
  await draw(
    { __component: 'block.referral', title: 'Friends' },
    { __component: 'block.html-card', description: '<p>Hello</p>' },
  );
  await screen.findByText('Hello');
  expect(screen.queryAllByText('Friends')).toHaveLength(count);
});

it('a promotion with text in its picture shows no title, but screen readers read it', async () => {
  const fullImageBanner = 'https://pictures/offer';
  const promoBanners = [
    { title: 'Half price', fullImageBanner },
    { title: 'Two for one', fullImageBanner, iconImage: 'https://pictures/two' },
    { title: 'A gift' },
  ];
  globalThis.fetch = async () => Response.json({ body: { promoBanners } });
  await draw({ __component: 'block.promotions' });
  for (const { title: name } of promoBanners)
    expect(await screen.findByRole('link', { name })).toBeOnTheScreen();
  expect(promoBanners.map(({ title }) => screen.queryAllByText(title).length)).toEqual([0, 1, 1]);
});

it.each([
  ['standard', false],
  ['express', true],
])(
  'pressing a banner opens the link of its %s version if express delivery is %s',
  async (version, express) => {
    const updateUserZone = { data: { additionalInfo: [{ express }] } };
    store.dispatch(restoreState({ ...store.getState(), epharmacy: { updateUserZone } }));
    await draw({
      __component: 'banner.express-banner',
      name: 'Delivery',
      standardDeepLink: 'standard',
      expressDeepLink: 'express',
    });
    await press('Delivery', 'link');
    expect(openContentLink).toHaveBeenLastCalledWith(version, undefined);
  },
);

it.each([
  ['core/insurance', false],
  ['https://pellio.example/visitors', true],
])('the button and the text link of a card open %s in the browser: %s', async (link, isOutside) => {
  const outside = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const inside = jest.mocked(openContentLink);
  inside.mockClear();
  const description = `<p><a href="${link}">Ask us</a></p>`;
  await draw({ __component: 'block.html-card', description, buttonName: 'Go', buttonLinkMobile: link });
  for (const name of ['Ask us', 'Go']) await press(name, 'link');
  expect((isOutside ? outside : inside).mock.calls).toEqual([[link], [link]]);
  expect((isOutside ? inside : outside).mock.calls).toEqual([]);
  outside.mockRestore();
});

it.each([true, { showViewAllLink: true }])(
  'a row of products with %j has a link to the full list',
  async viewAll => {
    const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
    const linkMobileViewAll = 'https://pellio.example/vitamins';
    const products = [{ sku: '1', name: 'Zinc' }];
    await draw({ __component: 'block.products', title: 'Vitamins', products, viewAll, linkMobileViewAll });
    await press('View all, Vitamins');
    expect(opened.mock.calls).toEqual([[linkMobileViewAll]]);
    opened.mockRestore();
  },
);

it.each([
  ['usual', 1],
  ['enlarged', 1.3],
])('the longest word of a tile fits on its line if letters have their %s size', async (_, fontScale) => {
  const window = Dimensions.get('window');
  Dimensions.set({ window: { ...window, width: 360, fontScale } });
  await draw({ __component: 'grid.three-in-one', media: [{ title: 'My appointments' }] });
  const { fontSize, width } = StyleSheet.flatten(screen.getByText('My appointments').props.style);
  // Estimates the width of twelve letters, each a little wider than half its height.
  expect(12 * 0.55 * fontSize * fontScale).toBeLessThan(width);
  Dimensions.set({ window });
});

it.each([
  ['usual', 1],
  ['enlarged', 1.3],
])(
  'a very long word doesn’t make the names of other tiles tiny if letters have their %s size',
  async (_, fontScale) => {
    const window = Dimensions.get('window');
    Dimensions.set({ window: { ...window, width: 360, fontScale } });
    const names = ['Otorhinolaryngology', 'Dermatology', 'Eyes'];
    await draw({ __component: 'grid.eight-in-one', media: names.map(title => ({ title })) });
    const [longName, ...otherNames] = names.map(
      name => StyleSheet.flatten(screen.getByText(name).props.style).fontSize * fontScale,
    );
    expect(longName).toBeLessThan(9);
    expect(otherNames).toEqual([11, 11]);
    Dimensions.set({ window });
  },
);
