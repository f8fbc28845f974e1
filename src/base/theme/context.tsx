import { createContext, use, type PropsWithChildren } from 'react';

/**
 * Creates a provider that selects a theme from a table by one of its props. Components without a provider, or with an
 * unknown key, get `empty`.
 */
export function createThemeContext<Theme, Property extends string>(
  property: Property,
  table: Readonly<Record<string, Theme>>,
  empty: Theme,
) {
  const ThemeContext = createContext(empty);
  const ThemeProvider = (props: PropsWithChildren<Record<Property, string | null | undefined>>) => (
    <ThemeContext value={table[props[property] ?? ''] ?? empty}>{props.children}</ThemeContext>
  );
  return { ThemeContext, ThemeProvider, useTheme: () => use(ThemeContext) };
}

/** Copies a theme without its values: style functions still work with the copy, but colours and fonts are undefined. */
export function withoutValues<Group extends object>(theme: Group): Group {
  const groups = Object.entries(theme).filter(([, value]) => typeof value === 'object');
  return Object.fromEntries(groups.map(([name, value]) => [name, withoutValues(value)])) as Group;
}
