/*
 * Checks the colours of the badge types as plain data, and renders the ribbon and the profile tag
 * to check the texts that a user sees. The expected texts are the English translations, so a
 * change of wording there fails here.
 */
import { render, screen } from '@testing-library/react-native';
import { orbiskThemes } from '@/base/theme/orbisk';
import { BadgeTypes } from './badgeTypes';
import { CardBadge } from './CardBadge';
import { ProfileStatusTag } from './ProfileStatusTag';

it('a badge takes its colours from the theme, and has none without a theme', () => {
  const theme = orbiskThemes.AE.ZEKO;
  const { secondaryFirstColors: red, neutralColors } = theme.colors;
  const types = BadgeTypes(theme);
  expect(types.RED_SOLID).toEqual({ backgroundColor: red._700, color: neutralColors.white });
  expect(types.RED_SUBTLE).toEqual({ backgroundColor: red._50, color: red._700 });
  // Nine colour groups, each with a solid and a subtle variant.
  expect(Object.keys(types)).toHaveLength(18);
  // The name still exists without a theme; only its colours are undefined.
  expect(BadgeTypes().GREEN_SOLID).toEqual({ backgroundColor: undefined, color: undefined });
});

// The empty text stands for a ribbon without a custom text, which falls back to the usual one.
it.each([
  ['', 'Only on Pellio', 'OnlyonPellio'],
  ['New here', 'New here', 'Newhere'],
])('the ribbon with the text "%s" says "%s"', async (customText, text, id) => {
  await render(<CardBadge customText={customText} />);
  expect(screen.getByTestId(id)).toHaveTextContent(text);
});

// The capital in the first status shows that upper and lower case make no difference.
it.each([
  ['Verified', 'Verified'],
  ['under review', 'Under review'],
  ['incomplete', 'Incomplete profile'],
])('a profile with the status "%s" has the tag "%s"', async (status, text) => {
  await render(<ProfileStatusTag status={status} />);
  expect(screen.getByText(text)).toBeVisible();
});

it('an unknown status has no tag', async () => {
  await render(<ProfileStatusTag status="something new" />);
  expect(screen.toJSON()).toBeNull();
});
