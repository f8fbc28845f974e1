import type { Patient } from 'fhir/r4';
import { useEffect } from 'react';
import { getExtension } from '@/base/helpers/fhir';
import { store } from '@/base/store/handle';
import { sessionCreators } from '@/base/store/slices/session';
import { getAppConfig } from '@/server/configuration/appConfig';
import { changeProfiles, phoneOf } from '@/features/person/data/profileList';
import { checkPatientInTavrinHis, getPatientProfileList } from '@/features/person/data/profiles';
import { landing } from '@/features/pharmacy/data/landing';
import { ask } from '@/server/network/wrapper';
import { selectedUserOf } from '@/server/session/userRecord';

const signedIn = () => store.getState().userReducer.loggedInUser;

/** One that takes longer doesn't hold the others up. */
const PATIENCE_MS = 30_000;
const ignore = () => undefined;

/** The pharmacy delivers to the account's own person, as the server knows them now. */
function handlePatientListResponse(userId: string, profiles: { resource: Patient }[]) {
  const own = profiles.find(({ resource }) => resource.id === userId)?.resource;
  if (!own || signedIn().userId !== userId) return;
  const status = getExtension(own.extension, 'status') ?? '';
  store.dispatch(sessionCreators.setProfileStatus(status));
  changeProfiles(userId, {
    selectedUser: { ...selectedUserOf(own), isKYCVerified: signedIn().isKYCVerified },
    name: own.name?.[0]?.text ?? '',
    userProfileList: profiles,
    profilePercentage: getExtension(own.extension, 'profilePercentage') ?? '',
  });
}

async function readPerson() {
  const user = signedIn();
  if (!user.userId) return;
  const params = { userId: user.primaryUserId };
  const [, list] = await Promise.all([
    ask(checkPatientInTavrinHis, { params, patience: PATIENCE_MS }).catch(ignore),
    ask(getPatientProfileList, { phone: phoneOf(user), showLoader: false, patience: PATIENCE_MS }).catch(
      ignore,
    ),
  ]);
  if (list?.entry) handlePatientListResponse(user.userId, list.entry);
}

/** What the pharmacy needs at hand. Each part is used as soon as it is there, and none has to come. */
export function usePharmacyStart() {
  useEffect(() => {
    void readPerson();
    ask(getAppConfig).catch(ignore);
    ask(landing.commands.getLandingPageData, { params: { slug: 'deals' } }).catch(ignore);
  }, []);
}
