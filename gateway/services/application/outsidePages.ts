import type { Service } from '../../routers.ts';
import { answerFields } from '../../promises/outside.ts';

/** Takes what only pages outside this repository send. */
export const outsidePages: Service = ({ anyone }, at) => {
  for (const request of Object.keys(answerFields)) {
    const [method = '', path] = request.split(' ');
    anyone[method.toLowerCase() as keyof typeof anyone](at.CATEGORY_MENU_DATA_URL + path, () => ({}));
  }
};
