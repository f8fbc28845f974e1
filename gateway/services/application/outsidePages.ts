import { answerFields } from '../../contracts/outside.ts';
import type { Service } from '../../routers.ts';

/** Answers requests that only pages outside this repository send. */
export const outsidePages: Service = ({ anyone }, endpoints) => {
  for (const request of Object.keys(answerFields)) {
    const [method = '', path] = request.split(' ');
    anyone[method.toLowerCase() as keyof typeof anyone](endpoints.CATEGORY_MENU_DATA_URL + path, () => ({}));
  }
};
