import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { UserCard } from '@/components/cards/UserCard';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import { usePediatrician } from '../../logic/usePediatrician';
import { getProfileListArray, noMemberMessage, tooSmall } from '../../shared/eligibility';
import type { useCheckout } from '../logic/useCheckout';
import { useOtherPatient } from '../logic/useOtherPatient';
import type { CheckoutVariant } from '../logic/variants';

interface Props {
  checkout: ReturnType<typeof useCheckout>;
  variant: CheckoutVariant;
}

/**
 * The patient, with a note if their identity document has expired. An instant visit can still be changed to another
 * patient.
 */
export function VisitPatient({ checkout, variant }: Props) {
  const t = useText();
  const { userProfileList } = useSelector(signedInAccount);
  const { params, identity, isVideo, held } = checkout;
  const other = useOtherPatient(params);
  const { doctorDetails: doctor, selectedProfile } = params;
  const pediatrician = usePediatrician(tooSmall(doctor, userProfileList));
  const isRefused = checkout.lacking === 'identity' && identity.isExpired;
  const warns = identity.message && (identity.isExpired || variant.tellsEveryWarning);
  const card = (choose?: () => void) => (
    <UserCard
      selectedProfile={selectedProfile}
      idExpired={warns || isRefused}
      strWarningMessage={warns ? identity.message : t('Checkout.idExpired')}
      warningHighlited={variant.tellsEveryWarning ? isVideo : isRefused}
      updateEIDPress={identity.renew}
      isChangeProfile={!!choose && !other.isPending}
      onClick={choose}
    />
  );
  if (!variant.isAtOnce || held) return card();
  return (
    <PatientPicker
      label={t('quickBooking.Patient')}
      patient={selectedProfile.resource}
      eligible={getProfileListArray(doctor, userProfileList)}
      otherActions={pediatrician}
      emptyTexts={noMemberMessage(doctor)}
      addMemberContext={{ isFromBookingFlow: true }}
      onChoose={patient => void other.mutate(patient)}
      renderCard={card}
    />
  );
}
