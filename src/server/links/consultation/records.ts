import type { BundleEntry, Encounter } from 'fhir/r4';
import { SHORT_TIMEOUT_MS } from '@/base/helpers/promises';
import { navigationRef } from '@/base/navigation/ref';
import { hasNestedScreen } from '@/base/navigation/screenLocations';
import { getMyPrescriptionDetails } from '@/server/network/featureCommands';
import { sendRequest } from '@/server/network/sendRequest';
import { deeplinkNavigationTypeFunction, unlessUserLeft } from '../navigator';
import { asText, navigateWithTabBarAndIntermediate, type Redirection } from '../opener';
import { DEEPLINK_FROM } from '../origins';
import { isSafeId } from './ids';

const ACCOUNT = 'Account';
const chipsByScreen = new Map([
  ['prescription', 'Prescription'],
  ['lab', 'Lab Results'],
]);

function getSelectedTabName(): string | undefined {
  const tabs = navigationRef.getRootState()?.routes.find(({ name }) => name === 'TabBar')?.state;
  return tabs?.index === undefined ? undefined : tabs.routes[tabs.index]?.name;
}

export const navigateRecordsScreen: Redirection = link => {
  const isFromInside = link.deeplinkType === DEEPLINK_FROM.NORMAL;
  const selectedTab = isFromInside && getSelectedTabName();
  const tab = selectedTab && hasNestedScreen(selectedTab, { screen: 'MyRecords' }) ? selectedTab : ACCOUNT;
  const chip = chipsByScreen.get(asText(link.screen) ?? '') ?? 'Radiology Report';
  navigateWithTabBarAndIntermediate(tab, 'MyRecords', { item: link, chip });
};

/** The screen for each kind of record. All other records are prescriptions. */
const viewersByCode = new Map([
  ['Radiology', ['ReportsView', 'Radiology Results'] as const],
  ['LAB', ['ReportsView', 'Lab Results'] as const],
]);

/** The visit among the entries of a record, which contains the kind of the record. */
const findObjectWithType = (entries: BundleEntry[]) =>
  entries.map(({ resource }) => resource as Encounter | undefined).find(resource => resource?.type);

export const getRecordDetailAndNavigate: Redirection = async link => {
  const { key, encounterId } = link;
  if (key) return deeplinkNavigationTypeFunction('ReportsView', { data: 'Lab Results', item: link, key });
  if (!isSafeId(encounterId)) return;
  const params = { _query: 'userRecord', encounterId } as const;
  const entries = await unlessUserLeft(
    sendRequest(getMyPrescriptionDetails, { params, timeoutMs: SHORT_TIMEOUT_MS }),
  );
  const code = findObjectWithType(entries)?.type?.[0]?.coding?.[0]?.code ?? '';
  const [screen, data] = viewersByCode.get(code) ?? ['PrescriptionDetails', 'Prescription Details'];
  deeplinkNavigationTypeFunction(screen, { data, item: link, encounterId });
};
