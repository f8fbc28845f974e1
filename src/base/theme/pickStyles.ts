import { weakMemoize } from '@/base/helpers/weakMemoize';
import { withoutValues } from './context';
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

/** The groups of the two newer themes, without values. */
const emptyGroups = { ...withoutValues(tokenizedThemes.en), ...withoutValues(orbiskThemes.AE.ZEKO) };

const addMissingGroups = (theme: object | undefined, model: object): object => ({
  ...theme,
  ...Object.fromEntries(
    Object.entries(model).map(([name, group]) => [name, addMissingGroups(theme?.[name as never], group)]),
  ),
});

/** Pages outside this repository may pass an incomplete theme. Missing groups are replaced with empty ones. */
const completeTheme = weakMemoize((theme: object) => addMissingGroups(theme, emptyGroups));

const getStyles = weakMemoize((builder: Builder<never, unknown>) =>
  weakMemoize((theme: object) => builder(completeTheme(theme) as never)),
);

/**
 * Selects the styles of an older component that supports several themes: those for the tokenized theme, otherwise for
 * the Orbisk theme, otherwise for the legacy theme. The styles are cached for each builder and theme, so declare the
 * builders outside of components.
 */
export function pickStyles<Legacy, Orbisk = never, Tokenized = never>(
  selectedTheme: AnyTheme,
  { legacy, orbisk, tokenized }: Builders<Legacy, Orbisk, Tokenized>,
) {
  const flags = (selectedTheme ?? {}) as Partial<TokenizedTheme & OrbiskTheme>;
  const [builder, theme] =
    tokenized && flags.isTokenizedTheme
      ? [tokenized, flags]
      : orbisk && flags.isOrbiskDesignSystem
        ? [orbisk, flags]
        : [legacy, legacyTheme];
  return getStyles(builder)(theme) as Legacy | Orbisk | Tokenized;
}
