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
import { BiometricOffer } from '@/features/person/shared/BiometricOffer';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Skeleton } from '@/components/loaders/Skeleton';
import { SectionError } from '@/components/screen/SectionError';
import { Screen } from '@/components/screen/Screen';
import { AddressListBottomSheet } from '@/features/places/shared/AddressListBottomSheet';
import { addressLine } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { Disclaimer } from '../../shared/Disclaimer';
import { ForPatient } from '../components/ForPatient';
import { Payer } from '../components/Payer';
import { RxPages } from '../components/RxPages';
import { changeDraft, hasPrescription, useDraft } from '../logic/draft';
import { rxJourney } from '../logic/rxJourney';
import { usePatient } from '../logic/usePatient';
import { usePayment } from '../logic/usePayment';
import { useSubmit } from '../logic/useSubmit';

/** The outlines of the address with its title. */
const waiting = [
  { width: 160, height: 20 },
  { height: 100, borderRadius: 12 },
];

/** For whom a prescription is, where its order goes and who pays. Then it is sent. */
export function PrescriptionErx({ route: { params } }: ScreenProps<'PrescriptionErx'>) {
  const kind = params?.isFromUploadHomecare ? 'homecare' : 'pharmacy';
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const { goBack, setParams } = useNavigation();
  const [isChoosing, setIsChoosing] = useState(false);
  const { userId } = useSelector(signedInAccount);
  const draft = useDraft(kind);
  const whose = usePatient(kind);
  const delivery = useDeliveryAddress({ by: kind === 'pharmacy' ? 'pharmacy' : undefined });
  const payment = usePayment(whose.patient?.id);
  const order = useSubmit(kind, {
    ...whose,
    userId,
    delivery,
    payment,
    referrerPage: params?.referrerPage,
  });
  const { address } = delivery;
  const { scroll, getFieldProps, scrollToField } = useScrollToField<'address' | 'payer'>();
  const isRepeated = !!draft.mayHaveArrived && !order.isPending;
  const given = params?.draft;
  useEffect(() => {
    if (!given) return;
    changeDraft(kind, () => given);
    // From now on the draft may change.
    setParams({ draft: undefined });
  }, [given]);
  useEffect(() => {
    if (kind !== 'pharmacy')
      return setParams({ dynamic_props: { screen_name: HOMECARE_PAGE.UPLOADED_PRESCRIPTION_PAGE } } as never);
    analyticsRxStep2(params?.referrerPage);
  }, []);

  return (
    <Screen
      line={rxJourney[kind].line}
      scroller={scroll}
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
              whose.isGuest ? 'uploadRX.signIn' : isRepeated ? 'uploadRX.sendOnceMore' : 'uploadRX.send',
            )}
            isBusy={order.isPending}
            disabled={!hasPrescription(draft)}
            onPress={() => void order.submit().then(scrollToField)}
          />
        </>
      }
    >
      <ForPatient
        kind={kind}
        onChosen={resource => params?.setSelectedUserFromPrescriptionPage?.({ resource })}
      />
      {!whose.isGuest &&
        (delivery.error ? (
          <SectionError
            message={t('EpharmacyAddress.unread')}
            isLoading={delivery.isLoading}
            onRetry={delivery.refetch}
          />
        ) : !delivery.isKnown ? (
          <Skeleton shapes={waiting} gap={12} />
        ) : (
          <View {...getFieldProps('address')}>
            <SelectedAddress
              HCCart={kind !== 'pharmacy'}
              title={kind === 'pharmacy' ? t('uploadRX.whereTo') : undefined}
              fullName={address?.userName}
              address={address && addressLine(address)}
              typeOfAddress={address?.addressType}
              onChangePress={address && (() => setIsChoosing(true))}
              onAddAddressPress={address ? undefined : () => setIsChoosing(true)}
              ErrorStatus={delivery.obstacle ?? order.missing.address}
            />
          </View>
        ))}
      {!whose.isGuest && (
        <View {...getFieldProps('payer')}>
          <Payer patient={whose.patient} payment={payment} isMissing={order.missing.payer} />
        </View>
      )}
      <SensitiveView style={{ gap: 24 }}>
        <RxPages kind={kind} />
      </SensitiveView>
      <Disclaimer name="erxDisclaimer" />
      <AddressListBottomSheet
        visible={isChoosing}
        onClose={() => setIsChoosing(false)}
        showDiffLocationButton={false}
      />
      <BiometricOffer />
    </Screen>
  );
}
