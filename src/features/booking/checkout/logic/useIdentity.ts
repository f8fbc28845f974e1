import { getExtension } from '@/base/helpers/fhir';
import { useNavigation } from '@react-navigation/native';
import type { Appointment } from 'fhir/r4';
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import type { RootState } from '@/base/store/state';
import type { CheckoutParams } from './params';

/**
 * What is wrong with the patient's identity document, and the way to renew it. The hospital says so with the price,
 * which is asked anew afterwards.
 */
export function useIdentity({ idExpired = false, strWarningMessage = '', selectedProfile }: CheckoutParams) {
  const navigation = useNavigation();
  const user = useSelector((state: RootState) => state.userReducer.loggedInUser);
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
    /** A newer price says it anew. */
    hear: (charges: Appointment) =>
      setSaid({
        isExpired: getExtension(charges.extension, 'isIdExpired') ?? false,
        message: getExtension(charges.extension, 'IDExpiryMessage') ?? '',
      }),
    renew() {
      isRenewing.current = true;
      // Everybody renews their own document.
      if (selectedProfile.resource.id !== (user.selectedUser.userId || user.userId))
        return navigation.navigate('AddEditFamilyMember', {
          userProfile: selectedProfile,
          isEmirateExpired: true,
        });
      navigation.navigate('VelmoHealthProfile', {
        userId: selectedProfile.resource.id,
        isFromBookAppointment: true,
        screenTitle: 'Update ID',
        referrer_page: 'Velmo Checkout Appointment page',
      });
    },
  };
}
