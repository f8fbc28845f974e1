import { environmentDocument } from '../../../src/server/network/endpoints/environmentDocument.ts';
import type { Service } from '../../routers.ts';

/** Where the application learns all other addresses. */
export const environment: Service = ({ anyone }) => {
  for (const version of ['v1', 'v3']) {
    anyone.get(`/static/env/${version}/envConfig.json`, ({ url }) => environmentDocument(url.origin));
  }
};
