import { EndpointConst } from './endpoints.ts';

const files = new Map([
  ['zeko', 'zeko'],
  ['epharmacy', 'ae'],
  ['teleconsultation', 'at'],
]);

/** The address of the file that holds a business line's content. */
export const getJsonUrl = (module: string) =>
  `${EndpointConst.CATEGORY_MENU_DATA_URL}/static/${files.get(module) ?? 'homecare'}-cms.json`;
