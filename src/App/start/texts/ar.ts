import constants from '@/common/constants/texts/ar.json';
import common from '@/common/texts/ar.json';

/** The Arabic texts of all rooms. A new room adds its line here and in `en.ts`. */
export default {
  ...common,
  ...constants,
};
