import constants from '@/common/constants/texts/en.json';
import common from '@/common/texts/en.json';

/** The English texts of all rooms. A new room adds its line here and in `ar.ts`. */
export default {
  ...common,
  ...constants,
};
