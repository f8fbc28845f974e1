import { remembered } from '@/base/helpers/remembered';
import { legacyTheme, type LegacyTheme } from './legacy';
import type { OrbiskTheme } from './orbisk';
import type { TokenizedTheme } from './tokenized';

/** Any of the three themes, or none. */
export type AnyTheme = object | null | undefined;

type Builder<Theme, Styles> = (theme: Theme) => Styles;

interface Builders<Legacy, Orbisk, Tokenized> {
  legacy: Builder<LegacyTheme, Legacy>;
  orbisk?: Builder<OrbiskTheme, Orbisk>;
  tokenized?: Builder<TokenizedTheme, Tokenized>;
}

const stylesOf = remembered((builder: Builder<never, unknown>) =>
  remembered((theme: object) => builder(theme as never)),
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
