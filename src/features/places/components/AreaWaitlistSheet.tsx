import { StyleSheet, Text, View } from 'react-native';
import { parseNationalNumber } from '@/base/helpers/parseNationalNumber';
import { CommonImages } from '@/base/pictures/commonImages';
import { UserManager } from '@/base/store/singletons/userManager';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { FloatingMobileInput } from '@/components/fields/FloatingMobileInput';
import { Graphic } from '@/components/images/Graphic';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { LiveText } from '@/components/visibility/LiveText';
import type { SavedAddress } from '../data/addressDetails';
import { onShowPrivacyPolicy } from '../logic/onShowPrivacyPolicy';
import { useAreaWaitlist } from '../logic/useAreaWaitlist';

interface Props {
  /** A place to which the pharmacy doesn't deliver yet. */
  extractedAddressDetails: SavedAddress;
  closeBottomSheet: () => void;
}

/** Lets the user join the waiting list of an area to which the pharmacy doesn't deliver yet. */
export const AreaWaitlistSheet = (props: Props) => (
  <BottomModal visible onClose={props.closeBottomSheet} isKeyboardAvoidingShown>
    <Waitlist {...props} />
  </BottomModal>
);

function Waitlist({ extractedAddressDetails: { cityName }, closeBottomSheet }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const waitlist = useAreaWaitlist(cityName, closeBottomSheet);

  function showPolicy() {
    closeBottomSheet();
    onShowPrivacyPolicy();
    // The user has only read the privacy policy, so the app may offer the waiting list again.
    UserManager.getInstance().setIsLeadPromptShown(false);
  }

  return (
    <View style={styles.content}>
      <Graphic source={CommonImages.MAP_PIN} style={styles.picture} />
      <OverlayTitle style={styles.title}>{t('AreaWaitlist.title')}</OverlayTitle>
      <LiveText style={styles.description}>
        {waitlist.hasJoined
          ? t('AreaWaitlist.joined')
          : t(cityName ? 'AreaWaitlist.description' : 'AreaWaitlist.descriptionForArea', { area: cityName })}
      </LiveText>
      {waitlist.isGuest && (
        <>
          <FloatingInputText
            title={t('AreaWaitlist.email')}
            keyboardType="email-address"
            textValue={waitlist.form.email}
            onChangeText={email => waitlist.change({ email: email.trim() })}
            isError={!!waitlist.errors.email}
            errorMessage={waitlist.errors.email}
          />
          <Text style={styles.description}>{t('AreaWaitlist.or')}</Text>
          <FloatingMobileInput
            title={t('AreaWaitlist.mobile')}
            countryData={waitlist.countries}
            selectedCountryData={waitlist.country}
            onSelectCountryCode={country => {
              waitlist.setCountry(country);
              waitlist.change({
                mobileNumber: parseNationalNumber(waitlist.form.mobileNumber, country.countryCode!),
              });
            }}
            mobileNumber={waitlist.form.mobileNumber}
            onChangeMobile={text =>
              waitlist.change({ mobileNumber: parseNationalNumber(text, waitlist.country.countryCode!) })
            }
            error={waitlist.errors.mobileNumber}
          />
        </>
      )}
      {!waitlist.hasJoined && (
        <ThemedSubmitButton
          title={t('AreaWaitlist.join')}
          disabled={waitlist.isJoining}
          onPress={waitlist.joinWaitlist}
        />
      )}
      <ThemedTransparentButton title={t('Menu.policy')} onPress={showPolicy} buttonStyle={styles.policy} />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    picture: { width: 36, height: 44, alignSelf: 'center' },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    description: { ...typography.subhead_regular, color: text.text_body, textAlign: 'center' },
    policy: { minHeight: 44 },
  });
