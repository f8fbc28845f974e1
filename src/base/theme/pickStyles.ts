import { isRecord } from '@/base/helpers/json';
import { remembered } from '@/base/helpers/remembered';
import { legacyTheme, type LegacyTheme } from './legacy';
import type { OrbiskTheme } from './orbisk';
import type { TokenizedTheme } from './tokenized';

/** Any of the three themes, a part of one, or none: what a component is given by its caller. */
export type AnyTheme = object | null | undefined;

type Builder<Theme, Styles> = (theme: Theme) => Styles;

interface Builders<Legacy, Orbisk, Tokenized> {
  legacy: Builder<LegacyTheme, Legacy>;
  orbisk?: Builder<OrbiskTheme, Orbisk>;
  tokenized?: Builder<TokenizedTheme, Tokenized>;
}

const laidOver = (under: Record<string, unknown>, over: Record<string, unknown>): object =>
  Object.fromEntries(
    Object.entries({ ...under, ...over }).map(([name, value]) => {
      const [below, above] = [under[name], over[name]];
      return [name, isRecord(below) && isRecord(above) ? laidOver(below, above) : value];
    }),
  );

const completed = remembered((given: object) => laidOver({ ...legacyTheme }, { ...given }) as LegacyTheme);

/** The legacy theme, with what the caller gives laid over it. */
export const withLegacyTheme = (given?: AnyTheme) => (given ? completed(given) : legacyTheme);

const stylesOf = remembered((builder: Builder<never, unknown>) =>
  remembered((theme: object) => builder(theme as never)),
);

/**
 * The styles of a component in the theme it is given: of the tokenized theme, else of the Orbisk theme, else of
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
        : [legacy, withLegacyTheme(given)];
  return stylesOf(builder)(theme) as Legacy | Orbisk | Tokenized;
}
