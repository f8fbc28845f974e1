import { environmentDocument } from '../../../src/server/network/endpoints/environmentDocument.ts';
import type { Service } from '../../routers.ts';

/** The document from which the app reads the URLs of all other services. */
export const environment: Service = ({ anyone }) => {
  for (const version of ['v1', 'v3']) {
    anyone.get(`/static/env/${version}/envConfig.json`, ({ url }) => environmentDocument(url.origin));
  }
};
