/*
 * Adds the keys of the English texts beside it to `Texts`, as types alone.
 */
import type en from './en.json';

declare module '@/common/texts/text' {
  interface Texts extends Record<keyof typeof en, string> {}
}
