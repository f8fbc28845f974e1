import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { UserCard } from '@/components/cards/UserCard';
import { Checkout } from '../../checkout/components/Checkout';
import { feeOf } from '../../checkout/logic/fee';
import { CDMCODPopUp } from '../components/CDMCODPopUp';
import { CheckoutPageHeader } from '../components/CheckoutPageHeader';
import { DeliveryAddress } from '../components/DeliveryAddress';
import type { DeliveryParams } from '../logic/params';
import { programmeVariant } from '../logic/variant';

/** The second step: the address for the medicines and the payment method. This step books the consultation. */
export function DeliveryStep({ params }: { params: DeliveryParams }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();
  const { idExpired, profileMessage } = params;
  return (
    <Checkout
      variant={programmeVariant}
      params={params}
      header={<CheckoutPageHeader step={2} onBack={navigation.goBack} />}
    >
      {({ charges, rxDelivery, missingInput, notice, closeNotice, payOnDelivery }) => (
        <>
          {(!!idExpired || !!profileMessage) && (
            <UserCard
              selectedProfile={params.selectedProfile}
              idExpired={idExpired}
              strWarningMessage={params.strWarningMessage || t('Checkout.idExpired')}
              profileStatusMsg={profileMessage}
              warningHighlited={missingInput === 'identity'}
              updateEIDPress={() => {
                navigation.goBack();
                params.previousStep?.updateIdentity();
              }}
            />
          )}
          <View style={styles.texts}>
            <Text style={styles.title}>{t('ProgrammeCheckout.almostThere')}</Text>
            <Text style={styles.text}>
              {t(
                feeOf(charges) === 0
                  ? 'ProgrammeCheckout.confirmAddressOnly'
                  : 'ProgrammeCheckout.confirmAddress',
              )}
            </Text>
          </View>
          <DeliveryAddress delivery={rxDelivery!} isMissing={missingInput === 'address'} />
          <CDMCODPopUp
            visible={notice?.kind === 'on delivery'}
            onContinue={payOnDelivery}
            onClose={closeNotice}
          />
        </>
      )}
    </Checkout>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    texts: { gap: 4 },
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
