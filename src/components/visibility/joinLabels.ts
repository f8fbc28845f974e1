import { comma } from '@/base/texts/language';

/** Several words as one text, such as what a control is called whose parts are drawn apart. Those that don't hold are left out. */
export const joinLabels = (...parts: (string | false | null | undefined)[]) =>
  parts.filter(Boolean).join(comma());
