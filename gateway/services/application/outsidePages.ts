import type { Service } from '../../doors.ts';
import { answers } from '../../promises/outside.ts';

/** Takes what only pages outside this repository send. */
export const outsidePages: Service = ({ anyone }, at) => {
  for (const request of Object.keys(answers)) {
    const [method = '', path] = request.split(' ');
    anyone[method.toLowerCase() as keyof typeof anyone](at.CATEGORY_MENU_DATA_URL + path, () => ({}));
  }
};
