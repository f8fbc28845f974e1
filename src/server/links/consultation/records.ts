import type { BundleEntry, Encounter } from 'fhir/r4';
import { sendRequest } from '@/server/network/wrapper';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { navigationRef } from '@/base/navigation/ref';
import { getMyPrescriptionDetails } from '@/server/network/featureCommands';
import { deeplinkNavigationTypeFunction, whileThere } from '../navigator';
import { asText, navigateWithTabBarAndIntermediate, type Redirection } from '../opener';
import { DEEPLINK_FROM } from '../origins';
import { isId } from './ids';

const ACCOUNT = 'Account';
const chips = new Map([
  ['prescription', 'Prescription'],
  ['lab', 'Lab Results'],
]);

function getSelectedTabName(): string | undefined {
  const tabs = navigationRef.getRootState()?.routes.find(({ name }) => name === 'TabBar')?.state;
  return tabs?.index === undefined ? undefined : tabs.routes[tabs.index]?.name;
}

export const navigateRecordsScreen: Redirection = link => {
  const isFromInside = link.deeplinkType === DEEPLINK_FROM.NORMAL;
  const tab = (isFromInside && getSelectedTabName()) || ACCOUNT;
  const chip = chips.get(asText(link.screen) ?? '') ?? 'Radiology Report';
  navigateWithTabBarAndIntermediate(tab, 'MyRecords', { item: link, chip });
};

/** Each kind of record with its viewer; whatever is none of them is a prescription. */
const viewers = new Map([
  ['Radiology', ['ReportsView', 'Radiology Results'] as const],
  ['LAB', ['ReportsView', 'Lab Results'] as const],
]);

/** The visit among the parts of a record: it says what kind of record it is. */
const findObjectWithType = (entries: BundleEntry[]) =>
  entries.map(({ resource }) => resource as Encounter | undefined).find(resource => resource?.type);

export const getRecordDetailAndNavigate: Redirection = async link => {
  const { key, encounterId } = link;
  if (key) return deeplinkNavigationTypeFunction('ReportsView', { data: 'Lab Results', item: link, key });
  if (!isId(encounterId)) return;
  const params = { _query: 'userRecord', encounterId } as const;
  const entries = await whileThere(
    sendRequest(getMyPrescriptionDetails, { params, timeoutMs: SHORT_TIMEOUT_MS }),
  );
  const code = findObjectWithType(entries)?.type?.[0]?.coding?.[0]?.code ?? '';
  const [screen, data] = viewers.get(code) ?? ['PrescriptionDetails', 'Prescription Details'];
  deeplinkNavigationTypeFunction(screen, { data, item: link, encounterId });
};
