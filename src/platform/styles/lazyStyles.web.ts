import { StyleSheet } from 'react-native';

// The library adds all styles of a sheet to the page when the sheet is created, although half of them are never used.
// This adds each style when it is first read.
const { create } = StyleSheet;
const createLazySheet = (sheet: Record<string, object>) => {
  const lazySheet = {};
  for (const name of Object.keys(sheet)) {
    let style: object | undefined;
    const get = () => (style ??= create({ [name]: sheet[name]! })[name]);
    Object.defineProperty(lazySheet, name, { enumerable: true, get });
  }
  return lazySheet;
};
Object.assign(StyleSheet, { create: createLazySheet });
