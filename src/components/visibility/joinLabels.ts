import { getListSeparator } from '@/base/texts/language';

/** Joins texts with commas, for example to label a control with several parts. Empty parts are left out. */
export const joinLabels = (...parts: (string | false | null | undefined)[]) =>
  parts.filter(Boolean).join(getListSeparator());
