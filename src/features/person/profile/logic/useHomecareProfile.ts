import type { Patient } from 'fhir/r4';
import { useSelector } from 'react-redux';
import { getExtension } from '@/base/helpers/fhir';
import { validatePatientAge } from '@/base/helpers/patientAge';
import { store } from '@/base/store/handle';
import { accountHolderId } from '@/base/store/patient';
import { sessionCreators } from '@/base/store/slices/session';
import { getLocalizedText } from '@/base/texts/text';
import { keepProfile, type ProfileCompleted } from '@/features/person/data/profileList';
import { showAlert } from '@/platform/alerts';
import { errorMessageToast, errorToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { dayOf, documentFrom } from './documentRecord';
import { alertAfterReading } from './readingAlerts';
import { readProfile } from './readProfile';
import { knownRefusals } from './refusals';
import { useRegistrationForm } from './useRegistrationForm';

/** Where the form was opened, and what happens afterwards. */
export interface HomecareJourney {
  isFromHomecare?: boolean;
  isFromBookAppointment?: boolean;
  isFromVelmoHome?: boolean;
  isPrefilledRegistrationHide?: boolean;
  refreshWhenCompletedProfile?: ProfileCompleted;
}

interface Sheet {
  isOpen: boolean;
  onClose: () => void;
}

/**
 * The form that completes a profile while care at home is ordered. It begins with `patient` of the family list, which
 * has no photos of documents.
 */
export function useHomecareProfile(patient: Patient, journey: HomecareJourney, { isOpen, onClose }: Sheet) {
  const isOwn = patient.id === useSelector(accountHolderId);
  const record = useQuery(isOpen ? patient.id! : null, readProfile);

  function onSaved(answer: Patient & { status: number }) {
    if (answer.status !== 201) return errorMessageToast(getLocalizedText('Button.alertMsg'));
    keepProfile(answer);
    onClose();
    store.dispatch(sessionCreators.setProfileStatus(getExtension(answer.extension, 'status') ?? ''));
    const isAwaited = journey.isFromBookAppointment === true || journey.isFromHomecare === true;
    if (isAwaited && getExtension(answer.extension, 'completeProfile'))
      journey.refreshWhenCompletedProfile?.(
        store.getState().userReducer.loggedInUser.userProfileList,
        answer,
      );
  }

  const form = useRegistrationForm(patient, {
    document: {
      start: { ...documentFrom(patient), dob: dayOf(patient.birthDate) },
      reads: ['emiratesId'],
      onRead: alertAfterReading,
      hospitalRecordOf: patient.id,
      onRecordFailure: errorToast,
    },
    isShowRegisterDetails: !(
      journey.isFromBookAppointment ||
      journey.isFromVelmoHome ||
      journey.isPrefilledRegistrationHide
    ),
    refusals: knownRefusals.withoutSheets,
    codeStep: journey,
    readRecord: async () => (!record.isLoading && record.data) || readProfile(patient.id!),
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
