import { createContext, use, type PropsWithChildren } from 'react';

/**
 * A theme chosen from a table by one property of its provider. Whoever stands under no provider, or under one
 * given a key without an entry, gets `empty`.
 */
export function createThemeContext<Theme, Property extends string>(
  property: Property,
  table: Readonly<Record<string, Theme>>,
  empty: Theme,
) {
  const ThemeContext = createContext(empty);
  const ThemeProvider = (given: PropsWithChildren<Record<Property, string | null | undefined>>) => (
    <ThemeContext value={table[given[property] ?? ''] ?? empty}>{given.children}</ThemeContext>
  );
  return { ThemeContext, ThemeProvider, useTheme: () => use(ThemeContext) };
}

/** A theme's groups without their values: style builders given it still work, colours and fonts stay unset. */
export function hollow<Group extends object>(theme: Group): Group {
  const groups = Object.entries(theme).filter(([, value]) => typeof value === 'object');
  return Object.fromEntries(groups.map(([name, value]) => [name, hollow(value)])) as Group;
}
