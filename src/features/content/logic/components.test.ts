/*
 * Checks how the answer for a page becomes the list of blocks on the screen, and how that list is
 * merged with a later one. Raw data goes through `toComponents`, which handles both page formats,
 * and the results then feed `mergeRefreshedBlocks`. The tests share no state, since each builds
 * its own pages.
 */
import { neutral } from '@/base/theme/colors';
import { separateColorAndHex } from './colours';
import { mergeRefreshedBlocks, toComponents } from './components';

// A match takes at most six digits, so `#1234567` gives `#123456` and leaves `7` as the name. The
// template string below turns a missing name or code into the text `undefined` or `null`.
it.each([
  [' Sand #F4EDE4 ', 'Sand, #F4EDE4'],
  ['White#fff', 'White, #fff'],
  ['Sand', 'Sand, null'],
  ['#1234567 ', '7, #123456'],
  [undefined, 'undefined, null'],
])('the colour "%s" has a name and a code: %s', (text, expected) => {
  const { colorName, hexCode } = separateColorAndHex(text);
  expect(`${colorName}, ${hexCode}`).toBe(expected);
});

// The empty `template` makes the code fall back to `sections`, and the section without
// `components` adds nothing.
it('a page contains the blocks of all its sections, except those for the website', () => {
  const baby = { id: 1, title: 'Baby', mobileLink: 'lp/baby', mobile: { url: 'https://pictures/baby' } };
  const page = toComponents({
    data: {
      title: 'Deals',
      template: [],
      sections: [
        {
          components: [
            { __component: 'a', backgroundColor: `White ${neutral.white}`, media: [baby] },
            { __component: 'b', visibility: 'Web' },
          ],
        },
        {},
        { components: [{ __component: 'c', backgroundColor: 'Sand', media: { mobile: { url: 'care' } } }] },
      ],
    },
  });
  const common = { isFromCms: true, screenTitle: 'Deals' };
  const tile = {
    id: 1,
    title: 'Baby',
    name: 'Baby',
    mobile: 'https://pictures/baby',
    mobileLink: 'lp/baby',
    linkMobile: 'lp/baby',
  };
  // `toEqual` ignores keys whose value is undefined, such as `media` of block `c`. `Sand` contains
  // no hex code, hence the null.
  expect(page).toEqual([
    { ...common, __component: 'a', backgroundColor: neutral.white, media: [tile] },
    { ...common, __component: 'c', backgroundColor: null, picture: 'care' },
  ]);
});

it.each<[string, string[], string[], string[], boolean?]>([
  ['keeps its header', ['header 1', 'a', 'b'], ['header 2', 'c'], ['header 1', 'c']],
  [
    'keeps its header and all new blocks, if these have no header',
    ['header 1', 'a'],
    ['b', 'c'],
    ['header 1', 'b', 'c'],
  ],
  ['without a header is replaced completely', ['a', 'b'], ['x', 'a', 'b'], ['x', 'a', 'b']],
  ['of an earlier run gets the new header', ['header 1', 'a'], ['header 2', 'a'], ['header 2', 'a'], false],
])('a refreshed page %s', (_, shown, fresh, expected, keepsHeader = true) => {
  // A title that starts with `header` decides the kind of block, because `splitHeader` looks at
  // `__component` and not at the title.
  const pageOf = (names: string[]) =>
    toComponents({
      data: {
        sections: [
          {
            components: names.map(title => ({
              __component: title.startsWith('header') ? 'banner.main-hero-banner' : 'block',
              title,
            })),
          },
        ],
      },
    });
  const blocks = mergeRefreshedBlocks(pageOf(shown), pageOf(fresh), keepsHeader);
  expect(blocks.map(({ title }) => title)).toEqual(expected);
});

it('a refreshed page keeps unchanged blocks as the same objects, so that only the others are rendered again', () => {
  const pageOf = (...titles: string[]) =>
    toComponents({
      data: { sections: [{ components: titles.map(title => ({ __component: 'a', title })) }] },
    });
  const visibleBlocks = pageOf('Doctors', 'Clinics');
  // `pageOf` builds new objects on each call, so `toBe` passes only if the old array itself is
  // returned.
  expect(mergeRefreshedBlocks(visibleBlocks, pageOf('Doctors', 'Clinics'), true)).toBe(visibleBlocks);
  const [doctors, offers] = mergeRefreshedBlocks(visibleBlocks, pageOf('Doctors', 'Offers'), true);
  expect(doctors).toBe(visibleBlocks[0]);
  expect(offers!.title).toBe('Offers');
  // The remaining block equals the old one at its index, so only the comparison of lengths reveals
  // that `Clinics` is gone.
  expect(mergeRefreshedBlocks(visibleBlocks, pageOf('Doctors'), true)).toHaveLength(1);
});

// One block marked `Both` or `Mobile` is enough to hide those marked otherwise. In the second case
// there is none, so even `Desktop` stays.
it.each([
  ['the blocks for phones, if there are any', ['Both', 'Desktop', 'Mobile'], ['1', '3']],
  ['all blocks, if none is marked for phones', ['Desktop', undefined], ['1', '2']],
])('an older page shows %s', (_, platforms, expected) => {
  const template = platforms.map((platform, index) => ({
    platform,
    component_type: 'html',
    title: `${index + 1}`,
  }));
  expect(toComponents({ data: { template } }).map(({ title }) => title)).toEqual(expected);
});

// The title is dropped by the converted kind, not by `component_type`: `four_in_one_banner`
// becomes `grid.four-in-one` and loses it, while `categories` becomes `block.categories` and keeps
// it.
it('of the banners on older pages only the express banner keeps its title, for screen readers', () => {
  const kinds = ['hero_banner', 'four_in_one_banner', 'express_banner', 'categories'];
  const template = kinds.map(component_type => ({ component_type, title: component_type }));
  const titles = toComponents({ data: { template } }).map(({ title }) => title);
  expect(titles).toEqual([undefined, undefined, 'express_banner', 'categories']);
});

// `items` is empty here because a filled `infoCardImages` takes precedence over it. The empty
// `name` and `icon` fall through to `title` and `image`.
it('information cards on older pages show their title only if the editor has switched it on', () => {
  const cards = (showTitle?: boolean) => ({
    component_type: 'info_card',
    title: 'Good to know',
    showTitle,
    items: [],
    infoCardImages: [
      { name: '', title: 'Fasting', shortDescription: 'Before a test', icon: '', image: 'https://plate' },
    ],
  });
  const [titled, untitled] = toComponents({ data: { template: [cards(true), cards()] } });
  expect([titled!.title, untitled!.title]).toEqual(['Good to know', undefined]);
  expect(untitled!.media).toMatchObject([
    { title: 'Fasting', description: 'Before a test', mobile: 'https://plate' },
  ]);
});
