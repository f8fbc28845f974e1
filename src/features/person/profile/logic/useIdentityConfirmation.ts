import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { profileCompletedEvents } from '@/base/analytics/events/profile';
import { supportedCountryCodes } from '@/base/constants/app';
import { getExtension } from '@/base/helpers/fhir';
import { store } from '@/base/store/handle';
import { processValues } from '@/base/store/singletons/processValues';
import type { IdentityConfirmationParams } from '../params';
import { refuseUnsaved } from './codeStep';
import { likelyDocument } from './likelyDocument';
import { profileSaved } from './profileSaved';
import { alertAfterReading } from './readingAlerts';
import { knownRefusals } from './refusals';
import { useRegistrationForm } from './useRegistrationForm';

/** The form that asks for an identity document before a booking, and then returns to it. */
export function useIdentityConfirmation(patient: Patient, params: IdentityConfirmationParams) {
  const navigation = useNavigation();
  const isSaudi = processValues.countryCode === supportedCountryCodes.SA;
  // Only a renewal has a title of its own.
  const start = likelyDocument(patient, isSaudi, !!params.screenTitle);

  function goOn(answer: Patient) {
    navigation.goBack();
    if (getExtension(answer.extension, 'completeProfile'))
      params.refreshWhenCompletedProfile?.(store.getState().userReducer.loggedInUser.userProfileList, answer);
  }

  return useRegistrationForm(patient, {
    document: {
      start,
      isSaudi,
      reads: ['emiratesId'],
      takesBirthDate: true,
      onRead: alertAfterReading,
      // It would bring back the old photo.
      hospitalRecordOf: start.isRenewed ? undefined : patient.id,
    },
    isShowRegisterDetails: !(
      params.isFromBookAppointment ||
      params.isFromVelmoHome ||
      params.isPrefilledRegistrationHide ||
      params.isFromAppointmentListing ||
      params.isFromRecords
    ),
    refusals: knownRefusals.registration,
    codeStep: params,
    onSaved(answer) {
      refuseUnsaved(answer);
      profileCompletedEvents(answer);
      profileSaved(answer, {
        isEdit: false,
        isHere: navigation.isFocused(),
        goOn: () => goOn(answer),
      });
    },
  });
}
