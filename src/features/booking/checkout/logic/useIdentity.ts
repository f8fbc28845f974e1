import { useSelector } from 'react-redux';
import { getExtension } from '@/base/helpers/fhir';
import { useNavigation } from '@react-navigation/native';
import type { Appointment } from 'fhir/r4';
import { useRef, useState } from 'react';
import { noAnswer } from '@/base/navigation/useAnswer';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { holderId } from '@/base/store/patient';
import type { CheckoutParams } from './params';

/**
 * What is wrong with the patient's identity document, and the way to renew it. The hospital says so with the price,
 * which is asked anew afterwards.
 */
export function useIdentity({ idExpired = false, strWarningMessage = '', selectedProfile }: CheckoutParams) {
  const navigation = useNavigation();
  const ownId = useSelector(holderId);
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
      // The account holder renews their own document, and that of a relative in the form for relatives.
      if (selectedProfile.resource.id !== ownId)
        return navigation.navigate('AddEditFamilyMember', {
          userProfile: selectedProfile,
          isEmirateExpired: true,
        });
      navigation.navigate('VelmoHealthProfile', {
        userId: selectedProfile.resource.id,
        isFromBookAppointment: true,
        // Also after the hospital has asked for a code, this page lies in front again.
        refreshWhenCompletedProfile: noAnswer,
        screenTitle: 'Update ID',
        referrer_page: 'Velmo Checkout Appointment page',
      });
    },
  };
}
