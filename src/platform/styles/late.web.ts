import { StyleSheet } from 'react-native';

// The library writes all styles of a sheet into the page when the sheet is made, but half of them are never used. So
// each style is made when it is first read.
const { create } = StyleSheet;
const createLate = (sheet: Record<string, object>) => {
  const late = {};
  for (const name of Object.keys(sheet)) {
    let style: object | undefined;
    const get = () => (style ??= create({ [name]: sheet[name]! })[name]);
    Object.defineProperty(late, name, { enumerable: true, get });
  }
  return late;
};
Object.assign(StyleSheet, { create: createLate });
