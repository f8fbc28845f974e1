import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { analyticsBottomSheetEvent } from '@/base/analytics/events/homecare';
import { consentAvailableOrNot, RxAvailableOrNot } from '@/base/helpers/homecareNeeds';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { useDownload } from '@/features/documents/shared/useDownload';
import { consentFormAddress } from '../../data/catalogue';
import type { HomecareDetails } from '../../data/services';
import { useCareCart } from '../logic/useCareCart';
import { CareSheet } from './CareSheet';
import { ServicePrice } from './ServicePrice';

const DOCTOR = 'InformationView';

interface Props {
  service: HomecareDetails;
  /** The route on which it stands, for reports. */
  routeName: string;
  /** The price can't be seen elsewhere on the page now. */
  showsPrice: boolean;
}

/** Puts a service into the cart, after a word on the papers that it needs; or says why it can't be booked. */
export function ServiceAction({ service, routeName, showsPrice }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const [asked, setAsked] = useState<'prescription' | 'consent'>();
  const { name = '', hisid, price, serviceable, nextavailableslot } = service;
  const cart = useCareCart(service, {
    screenName: name,
    sectionName: routeName,
    pageType: t('GAHomecare.serviceDetailScreenName'),
  });
  const form = useDownload();
  const isPriced = !!(price?.salesPrice || price?.originalPrice);
  const needsConsent = consentAvailableOrNot(service);

  function askForConsent() {
    if (needsConsent) return setAsked('consent');
    setAsked(undefined);
    cart.change();
  }
  function answer(option: 'havePrescription' | 'requestConsultation') {
    void analyticsBottomSheetEvent(service, routeName, name, t(`ServiceAndPackage.${option}`));
    if (option === 'havePrescription') return askForConsent();
    setAsked(undefined);
    navigationRef.navigate(DOCTOR);
  }
  function press() {
    if (!cart.isInCart && RxAvailableOrNot(service)) setAsked('prescription');
    else if (!cart.isInCart) askForConsent();
    else cart.change();
  }

  const obstacle = !serviceable
    ? t('Services.noServiceAvailable')
    : !nextavailableslot && t('Services.noSlotDetails');
  if (!cart.canBeBooked) return null;
  return (
    <View style={styles.bar}>
      {!!obstacle && <Text style={styles.obstacle}>{obstacle}</Text>}
      {(showsPrice || cart.isInCart) && (
        <View style={styles.row}>
          <ServicePrice price={price} size="medium" />
          {cart.isInCart && <Text style={styles.added}>{t('ServiceAndPackage.addedCart')}</Text>}
        </View>
      )}
      {cart.isInCart && (
        <ThemedSubmitButton
          theme={theme}
          title={t('ServicePage.toCart')}
          onPress={() => navigationRef.navigate('HCCart')}
        />
      )}
      <ThemedSubmitButton
        theme={theme}
        title={t(cart.isInCart ? 'ServicePage.remove' : 'ServiceAndPackage.addToCart')}
        type={cart.isInCart ? theme.submitButtonTypes(theme).secondary_L : undefined}
        disabled={!cart.isInCart && (!!obstacle || !isPriced)}
        isBusy={cart.isChanging}
        onPress={press}
      />
      {asked === 'prescription' && (
        <CareSheet
          title={t('ServiceAndPackage.rxPopUpTitle')}
          text={t('ServiceAndPackage.rxPopUpDesc')}
          answers={[
            { title: t('ServiceAndPackage.rxPopUpBtn1'), onPress: () => answer('havePrescription') },
            ...(isRoute(DOCTOR)
              ? [{ title: t('ServiceAndPackage.rxPopUpBtn2'), onPress: () => answer('requestConsultation') }]
              : []),
          ]}
          onClose={() => setAsked(undefined)}
        />
      )}
      {asked === 'consent' && (
        <CareSheet
          title={t('Services.consentTitle')}
          text={t('Services.consentDesc')}
          answers={[
            {
              title: t('Services.proceedBtn'),
              onPress() {
                setAsked(undefined);
                cart.change();
              },
            },
            {
              title: t('ServicePage.consentForm'),
              onPress: () => void form.run(consentFormAddress(`${hisid}`), `Consent-${Date.now() % 1000}`),
            },
          ]}
          onClose={() => setAsked(undefined)}
        />
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    bar: { gap: 8 },
    obstacle: { ...typography.content_semibold, color: text.caution_action },
    row: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between', gap: 16 },
    added: { ...typography.content_semibold, color: text.text_body },
  });
