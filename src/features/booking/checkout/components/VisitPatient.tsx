import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { UserCard } from '@/components/cards/UserCard';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import { usePediatricianActions } from '../../logic/usePediatricianActions';
import { getProfileListArray, noMemberMessage, getTooYoungChildren } from '../../shared/eligibility';
import type { useCheckout } from '../logic/useCheckout';
import { useOtherPatient } from '../logic/useOtherPatient';
import type { CheckoutVariant } from '../logic/variants';

interface Props {
  checkout: ReturnType<typeof useCheckout>;
  variant: CheckoutVariant;
}

/** The patient, with a note if their identity document has expired. The patient of an instant visit can be changed. */
export function VisitPatient({ checkout, variant }: Props) {
  const t = useText();
  const { userProfileList } = useSelector(signedInAccount);
  const { params, identity, isVideo, bookedAppointment } = checkout;
  const otherPatient = useOtherPatient(params);
  const { doctorDetails: doctor, selectedProfile } = params;
  const pediatricianActions = usePediatricianActions(getTooYoungChildren(doctor, userProfileList));
  const isRefused = checkout.missingInput === 'identity' && identity.isExpired;
  const showsWarning = identity.message && (identity.isExpired || variant.showsAllWarnings);
  const card = (choose?: () => void) => (
    <UserCard
      selectedProfile={selectedProfile}
      idExpired={showsWarning || isRefused}
      strWarningMessage={showsWarning ? identity.message : t('Checkout.idExpired')}
      warningHighlited={variant.showsAllWarnings ? isVideo : isRefused}
      updateEIDPress={identity.renew}
      isChangeProfile={!!choose && !otherPatient.isPending}
      onClick={choose}
    />
  );
  if (!variant.isInstant || bookedAppointment) return card();
  return (
    <PatientPicker
      label={t('quickBooking.Patient')}
      patient={selectedProfile.resource}
      eligible={getProfileListArray(doctor, userProfileList)}
      otherActions={pediatricianActions}
      emptyTexts={noMemberMessage(doctor)}
      addMemberContext={{ isFromBookingFlow: true }}
      onChoose={patient => void otherPatient.mutateAsync(patient)}
      renderCard={card}
    />
  );
}
