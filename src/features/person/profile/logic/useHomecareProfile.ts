import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { getExtension } from '@/base/helpers/fhir';
import { validatePatientAge } from '@/base/helpers/patientAge';
import { isSaudiMarket } from '@/base/store/market';
import { accountHolderId } from '@/base/store/patient';
import { sessionCreators } from '@/base/store/slices/session';
import { store } from '@/base/store/store';
import { getLocalizedText } from '@/base/texts/text';
import { storeProfile, type OnProfileCompleted } from '@/features/person/data/profileList';
import { showAlert } from '@/platform/alerts';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { getInitialDocument } from './getInitialDocument';
import { showReadingResult } from './readingAlerts';
import { readProfile } from './readProfile';
import { handledRefusals } from './refusals';
import { useRegistrationForm } from './useRegistrationForm';

/** Where the form was opened, and what happens afterwards. */
export interface HomecareProfileOptions {
  isFromHomecare?: boolean;
  isFromBookAppointment?: boolean;
  isFromVelmoHome?: boolean;
  isPrefilledRegistrationHide?: boolean;
  refreshWhenCompletedProfile?: OnProfileCompleted;
}

interface Sheet {
  isOpen: boolean;
  onClose: () => void;
}

/**
 * The form that completes a profile while care at home is ordered. It begins with the `patient` of the family list,
 * whose record has no photos of documents.
 */
export function useHomecareProfile(
  patient: Patient,
  options: HomecareProfileOptions,
  { isOpen, onClose }: Sheet,
) {
  const isOwn = patient.id === useSelector(accountHolderId);
  const isSaudi = useSelector(isSaudiMarket);
  const record = useQuery(isOpen ? patient.id! : null, readProfile);

  function onSaved(answer: Patient) {
    if (answer.resourceType !== 'Patient') return errorMessageToast(getLocalizedText('Button.alertMsg'));
    storeProfile(answer, patient.id);
    onClose();
    store.dispatch(sessionCreators.setProfileStatus(getExtension(answer.extension, 'status') ?? ''));
    const isAwaited = options.isFromBookAppointment === true || options.isFromHomecare === true;
    if (isAwaited && getExtension(answer.extension, 'completeProfile'))
      options.refreshWhenCompletedProfile?.(
        store.getState().userReducer.loggedInUser.userProfileList,
        answer,
      );
  }

  const form = useRegistrationForm(patient, {
    document: {
      start: getInitialDocument(patient, isSaudi),
      isSaudi,
      readableKinds: ['emiratesId'],
      onRead: showReadingResult,
      recordPatientId: patient.id,
      onRecordFailure: errorToast,
    },
    isShowRegisterDetails: !(
      options.isFromBookAppointment ||
      options.isFromVelmoHome ||
      options.isPrefilledRegistrationHide
    ),
    refusals: handledRefusals.withoutSheets,
    codeStep: options,
    readRecord: async () => (!record.isFetching && record.data) || readProfile(patient.id!),
    onSaved,
    onRefused: onClose,
  });

  return {
    ...form,
    /** Only adults order care at home for themselves. */
    chooseBirthDate(dob: Date) {
      if (!isOwn || validatePatientAge(dob)) form.document.change({ dob });
      else
        showAlert(
          getLocalizedText('CompleteProfile.titleAgeRestriction'),
          getLocalizedText('CompleteProfile.below18Alert'),
        );
    },
  };
}
