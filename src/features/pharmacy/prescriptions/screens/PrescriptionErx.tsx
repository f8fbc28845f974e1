/*
 * Lets the user check a prescription draft and send it. The route decides the kind of order, and
 * this kind selects the draft, the patient and the settings that the page works with. The hooks
 * for patient, address and payment hold the choices, and `useSubmit` receives them together. A
 * submission hands its result to `scrollToField`, and its `missing` fields appear as errors at the
 * address and the payer. Guests see neither of these two sections, and the button asks them to
 * sign in.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsRxStep2 } from '@/base/analytics/events/prescriptionUpload';
import { HOMECARE_PAGE } from '@/base/constants/homecare';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { SelectedAddress } from '@/components/addresses/SelectedAddress';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Skeleton } from '@/components/loaders/Skeleton';
import { Screen } from '@/components/screen/Screen';
import { SectionError } from '@/components/screen/SectionError';
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { AddressListBottomSheet } from '@/features/places/shared/AddressListBottomSheet';
import { addressLine } from '@/features/places/shared/addressText';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { Disclaimer } from '../../shared/Disclaimer';
import { PayerPicker } from '../components/PayerPicker';
import { PrescriptionPatientPicker } from '../components/PrescriptionPatientPicker';
import { RxPages } from '../components/RxPages';
import { changeDraft, hasPrescription, useDraft } from '../logic/draft';
import { rxSettings } from '../logic/rxSettings';
import { usePatient } from '../logic/usePatient';
import { usePayment } from '../logic/usePayment';
import { useSubmit } from '../logic/useSubmit';

/** The placeholders of the address and its title. */
const skeletonShapes = [
  { width: 160, height: 20 },
  { height: 100, borderRadius: 12 },
];

/** The last step before a prescription is sent: the patient, the address and the payer. */
export function PrescriptionErx({ route: { params } }: ScreenProps<'PrescriptionErx'>) {
  // Without parameters the order goes to the pharmacy. The same rule applies on the upload page,
  // and both must agree: the kind selects the stored draft, so another kind here would show other
  // pages than the ones just added.
  const kind = params?.isFromUploadHomecare ? 'homecare' : 'pharmacy';
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const { goBack, setParams } = useNavigation();
  const [isAddressListOpen, setIsAddressListOpen] = useState(false);
  const { userId } = useSelector(signedInAccount);
  const draft = useDraft(kind);
  const patientSelection = usePatient(kind);
  // Only the pharmacy passes a service to the address hook. An order for care at home uses the
  // same hook without one.
  const delivery = useDeliveryAddress({ service: kind === 'pharmacy' ? 'pharmacy' : undefined });
  // The payment follows the selected patient, not the signed-in user. Without a patient the id is
  // `undefined`.
  const payment = usePayment(patientSelection.patient?.id);
  // Gets the current choices on each render, so `submit` works with what the page shows. The
  // patient's fields are spread first; a later field of the same name would replace them.
  const submission = useSubmit(kind, {
    ...patientSelection,
    userId,
    delivery,
    payment,
    referrerPage: params?.referrerPage,
  });
  const { address } = delivery;
  // The names here must be those given to `getFieldProps` below, because `scrollToField` receives
  // the result of `submit` and looks for the field under that name.
  const { scroll, getFieldProps, scrollToField } = useScrollToField<'address' | 'payer'>();
  // True if an earlier attempt may have reached the server. It adds the warning above the button
  // and changes its label from sending to sending once more. While a new attempt is running the
  // value is false, so the warning doesn't appear beside the busy button.
  const isRepeated = !!draft.mayHaveArrived && !submission.isPending;
  const newDraft = params?.draft;
  // Takes over a draft that was passed as a parameter. Clearing the parameter changes `newDraft`
  // to `undefined`, which runs the effect again, and the first line then ends it. If the page
  // later receives another draft, the effect stores that one too.
  useEffect(() => {
    if (!newDraft) return;
    changeDraft(kind, () => newDraft);
    // The user may change the draft from now on, so it mustn't be replaced again.
    setParams({ draft: undefined });
  }, [newDraft]);
  // Runs once, when the page opens. Care at home puts its screen name into the route's parameters
  // and returns early, so that the event for the pharmacy's second step isn't recorded for it.
  useEffect(() => {
    if (kind !== 'pharmacy')
      return setParams({ dynamic_props: { screen_name: HOMECARE_PAGE.UPLOADED_PRESCRIPTION_PAGE } } as never);
    analyticsRxStep2(params?.referrerPage);
  }, []);

  return (
    <Screen
      businessLine={rxSettings[kind].businessLine}
      scrollViewRef={scroll}
      style={{ gap: 24 }}
      header={
        <HeaderWithIcons
          headerTitle={t('uploadRX.order')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBack}
        />
      }
      footer={
        <>
          {isRepeated && (
            <Text accessibilityRole="alert" style={{ ...typography.content_regular, color: text.text_body }}>
              {t('uploadRX.mayHaveArrived')}
            </Text>
          )}
          <ThemedSubmitButton
            title={t(
              patientSelection.isGuest
                ? 'uploadRX.signIn'
                : isRepeated
                  ? 'uploadRX.sendOnceMore'
                  : 'uploadRX.send',
            )}
            isBusy={submission.isPending}
            disabled={!hasPrescription(draft)}
            onPress={() => void submission.submit().then(scrollToField)}
          />
        </>
      }
    >
      <PrescriptionPatientPicker
        kind={kind}
        onChange={resource => params?.setSelectedUserFromPrescriptionPage?.({ resource })}
      />
      {!patientSelection.isGuest &&
        (delivery.error ? (
          <SectionError
            message={t('EpharmacyAddress.unread')}
            isLoading={delivery.isFetching}
            onRetry={delivery.refetch}
          />
        ) : !delivery.isLoaded ? (
          <Skeleton shapes={skeletonShapes} gap={12} />
        ) : (
          <View {...getFieldProps('address')}>
            <SelectedAddress
              HCCart={kind !== 'pharmacy'}
              title={kind === 'pharmacy' ? t('uploadRX.whereTo') : undefined}
              fullName={address?.userName}
              address={address && addressLine(address)}
              typeOfAddress={address?.addressType}
              onChangePress={address && (() => setIsAddressListOpen(true))}
              onAddAddressPress={address ? undefined : () => setIsAddressListOpen(true)}
              ErrorStatus={delivery.unavailableText ?? submission.missing.address}
            />
          </View>
        ))}
      {!patientSelection.isGuest && (
        <View {...getFieldProps('payer')}>
          <PayerPicker
            patient={patientSelection.patient}
            payment={payment}
            isMissing={submission.missing.payer}
          />
        </View>
      )}
      <SensitiveView style={{ gap: 24 }}>
        <RxPages kind={kind} />
      </SensitiveView>
      <Disclaimer name="erxDisclaimer" />
      <AddressListBottomSheet
        visible={isAddressListOpen}
        onClose={() => setIsAddressListOpen(false)}
        showDiffLocationButton={false}
      />
      <BiometricOffer />
    </Screen>
  );
}
