import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { profileCompletedEvents } from '@/base/analytics/events/profile';
import { supportedCountryCodes } from '@/base/constants/app';
import { getExtension } from '@/base/helpers/fhir';
import { processValues } from '@/base/store/singletons/processValues';
import { store } from '@/base/store/store';
import type { IdentityConfirmationParams } from '../params';
import { assertSaved } from './codeStep';
import { finishSavingProfile } from './finishSavingProfile';
import { getInitialDocument } from './getInitialDocument';
import { showReadingResult } from './readingAlerts';
import { handledRefusals } from './refusals';
import { useRegistrationForm } from './useRegistrationForm';

/** The form that asks for an identity document before a booking, and then returns to it. */
export function useIdentityConfirmation(patient: Patient, params: IdentityConfirmationParams) {
  const navigation = useNavigation();
  const isSaudi = processValues.countryCode === supportedCountryCodes.SA;
  // The screen has a title of its own only if a document is renewed.
  const start = getInitialDocument(patient, isSaudi, !!params.screenTitle);

  function returnToBooking(answer: Patient) {
    navigation.goBack();
    if (getExtension(answer.extension, 'completeProfile'))
      params.refreshWhenCompletedProfile?.(store.getState().userReducer.loggedInUser.userProfileList, answer);
  }

  return useRegistrationForm(patient, {
    document: {
      start,
      isSaudi,
      readableKinds: ['emiratesId'],
      readsBirthDate: true,
      onRead: showReadingResult,
      // The hospital's record would bring back the old photo.
      recordPatientId: start.isRenewed ? undefined : patient.id,
    },
    isShowRegisterDetails: !(
      params.isFromBookAppointment ||
      params.isFromVelmoHome ||
      params.isPrefilledRegistrationHide ||
      params.isFromAppointmentListing ||
      params.isFromRecords
    ),
    refusals: handledRefusals.registration,
    codeStep: params,
    onSaved(answer) {
      assertSaved(answer);
      profileCompletedEvents(answer);
      finishSavingProfile(answer, {
        formerId: patient.id,
        isEdit: false,
        isOnForm: navigation.isFocused(),
        onFinished: () => returnToBooking(answer),
      });
    },
  });
}
