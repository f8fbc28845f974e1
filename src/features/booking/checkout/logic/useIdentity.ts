import { useSelector } from 'react-redux';
import { getExtension } from '@/base/helpers/fhir';
import { useNavigation } from '@react-navigation/native';
import type { Appointment } from 'fhir/r4';
import { useRef, useState } from 'react';
import { noScreenCallback } from '@/base/navigation/useScreenCallback';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { accountHolderId } from '@/base/store/patient';
import type { CheckoutParams } from './params';

/**
 * Whether the patient's identity document has expired, and the way to renew it. The hospital says so in its answer with
 * the price, which is asked for again after a renewal.
 */
export function useIdentity({ idExpired = false, strWarningMessage = '', selectedProfile }: CheckoutParams) {
  const navigation = useNavigation();
  const ownId = useSelector(accountHolderId);
  const [said, setSaid] = useState({ isExpired: idExpired, message: strWarningMessage });
  const [renewals, setRenewals] = useState(0);
  const isRenewing = useRef(false);
  useOnReturn(() => {
    if (isRenewing.current) setRenewals(count => count + 1);
    isRenewing.current = false;
  });

  return {
    ...said,
    renewals,
    /** Each answer with a price says it again. */
    update: (charges: Appointment) =>
      setSaid({
        isExpired: getExtension(charges.extension, 'isIdExpired') ?? false,
        message: getExtension(charges.extension, 'IDExpiryMessage') ?? '',
      }),
    renew() {
      isRenewing.current = true;
      // Relatives have another form than the account holder.
      if (selectedProfile.resource.id !== ownId)
        return navigation.navigate('AddEditFamilyMember', {
          userProfile: selectedProfile,
          isEmirateExpired: true,
        });
      navigation.navigate('VelmoHealthProfile', {
        userId: selectedProfile.resource.id,
        isFromBookAppointment: true,
        // With this, the checkout is in front again after the renewal, even if that has asked for a code.
        refreshWhenCompletedProfile: noScreenCallback,
        screenTitle: 'Update ID',
        referrer_page: 'Velmo Checkout Appointment page',
      });
    },
  };
}
