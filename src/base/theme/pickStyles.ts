import { weakMemoize } from '@/base/helpers/weakMemoize';
import { hollow } from './context';
import { legacyTheme, type LegacyTheme } from './legacy';
import { orbiskThemes, type OrbiskTheme } from './orbisk';
import { tokenizedThemes, type TokenizedTheme } from './tokenized';

/** Any of the three themes, or none. */
export type AnyTheme = object | null | undefined;

type Builder<Theme, Styles> = (theme: Theme) => Styles;

interface Builders<Legacy, Orbisk, Tokenized> {
  legacy: Builder<LegacyTheme, Legacy>;
  orbisk?: Builder<OrbiskTheme, Orbisk>;
  tokenized?: Builder<TokenizedTheme, Tokenized>;
}

/** All groups that the two newer themes have. */
const groups = { ...hollow(tokenizedThemes.en), ...hollow(orbiskThemes.AE.ZEKO) };

const withGroups = (theme: object | undefined, like: object): object => ({
  ...theme,
  ...Object.fromEntries(
    Object.entries(like).map(([name, group]) => [name, withGroups(theme?.[name as never], group)]),
  ),
});

/** Pages outside this repository may hand over a part of a theme. A group that is missing counts as empty. */
const whole = weakMemoize((theme: object) => withGroups(theme, groups));

const stylesOf = weakMemoize((builder: Builder<never, unknown>) =>
  weakMemoize((theme: object) => builder(whole(theme) as never)),
);

/**
 * The styles of an older component that has several looks: of the tokenized theme, else of the Orbisk theme, else of
 * the legacy one. They are made once for each builder and theme, so give builders that stand outside components.
 */
export function pickStyles<Legacy, Orbisk = never, Tokenized = never>(
  given: AnyTheme,
  { legacy, orbisk, tokenized }: Builders<Legacy, Orbisk, Tokenized>,
) {
  const flags = (given ?? {}) as Partial<TokenizedTheme & OrbiskTheme>;
  const [builder, theme] =
    tokenized && flags.isTokenizedTheme
      ? [tokenized, flags]
      : orbisk && flags.isOrbiskDesignSystem
        ? [orbisk, flags]
        : [legacy, legacyTheme];
  return stylesOf(builder)(theme) as Legacy | Orbisk | Tokenized;
}
