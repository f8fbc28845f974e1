import { useNavigation } from '@react-navigation/native';
import type { Appointment } from 'fhir/r4';
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { getExtension } from '@/base/helpers/fhir';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { noScreenCallback } from '@/base/navigation/useScreenCallback';
import { accountHolderId } from '@/base/store/patient';
import type { CheckoutParams } from './params';

/**
 * Whether the patient's identity document has expired, and a function that opens the form to renew it. The hospital
 * sends this information with the price, which is requested again after a renewal.
 */
export function useIdentity({ idExpired = false, strWarningMessage = '', selectedProfile }: CheckoutParams) {
  const navigation = useNavigation();
  const ownId = useSelector(accountHolderId);
  const [documentState, setDocumentState] = useState({ isExpired: idExpired, message: strWarningMessage });
  const [renewals, setRenewals] = useState(0);
  const isRenewing = useRef(false);
  useOnReturn(() => {
    if (isRenewing.current) setRenewals(count => count + 1);
    isRenewing.current = false;
  });

  return {
    ...documentState,
    renewals,
    /** Every answer with a price contains this information again. */
    update: (charges: Appointment) =>
      setDocumentState({
        isExpired: getExtension(charges.extension, 'isIdExpired') ?? false,
        message: getExtension(charges.extension, 'IDExpiryMessage') ?? '',
      }),
    renew() {
      isRenewing.current = true;
      // The form for family members differs from the account holder's.
      if (selectedProfile.resource.id !== ownId)
        return navigation.navigate('AddEditFamilyMember', {
          userProfile: selectedProfile,
          isEmirateExpired: true,
        });
      navigation.navigate('VelmoHealthProfile', {
        userId: selectedProfile.resource.id,
        isFromBookAppointment: true,
        // With this callback the app returns to the checkout after the renewal, even if the user had to enter a code.
        refreshWhenCompletedProfile: noScreenCallback,
        screenTitle: 'Update ID',
        referrer_page: 'Velmo Checkout Appointment page',
      });
    },
  };
}
