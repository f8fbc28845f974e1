import { useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import { CommonImages } from '@/base/pictures/commonImages';
import { signedInAccount } from '@/base/store/patient';
import { epharmacyAddressSelector } from '@/base/store/slices/userPreferences';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { LocationViewToolTipActions } from '../logic/locationHints';
import { choosePlace } from '../logic/openAddressScreens';
import { openLocationSettings, useLocateUser } from '../logic/useLocateUser';
import { useLocationHint } from '../logic/useLocationHint';
import { areaAndCity } from './addressText';

const AddressList = lazyComponent(
  async () => (await import('./AddressListBottomSheet')).AddressListBottomSheet,
  hiddenWhileLoading,
);

const Hint = lazyComponent(
  async () => (await import('../components/LocationHintBubble')).LocationHintBubble,
  hiddenWhileLoading,
);

/** The home page works without these analytics events, so they are loaded only when needed. */
const reportChange = (params?: object) =>
  void import('@/base/analytics/events/addresses').then(
    ({ analyticsChangeLocation }) => analyticsChangeLocation(params),
    () => {},
  );

/**
 * Names the area of the delivery address, and lets the user change it. When the app starts, this component finds the
 * address.
 */
export function LocationView() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { params } = useRoute();
  const { userId } = useSelector(signedInAccount);
  const area = areaAndCity(useSelector(epharmacyAddressSelector()));
  const [isListShown, setIsListShown] = useState(false);
  const { hint, hide } = useLocationHint();
  useLocateUser();

  function changeAddress() {
    reportChange(params);
    if (userId) setIsListShown(true);
    else choosePlace();
  }

  function followHintAction() {
    hide();
    if (hint?.tooltipAction?.action === LocationViewToolTipActions.CHANGE_ADDRESS) changeAddress();
    else void openLocationSettings();
  }

  return (
    <View style={styles.whole}>
      <SensitiveView>
        <Press
          onPress={changeAddress}
          pressedOpacity={0.6}
          accessibilityHint={t('Prescription_eRx.changeAddress')}
          style={styles.line}
          {...renderAutomationIDs(HomecareAutomationIds.HC_HOMEPAGE.LOCATION_CLICK)}
        >
          <Graphic source={CommonImages.LOCATION} style={styles.icon} />
          <Text numberOfLines={1} style={styles.area}>
            {area || t('EPharmacyCheckout.emptyAddressTitle')}
          </Text>
          <Graphic source={CommonImages.ARROW_DOWN_GREY} style={styles.icon} />
        </Press>
      </SensitiveView>
      {hint && <Hint hint={hint} onAct={followHintAction} />}
      {isListShown && <AddressList visible onClose={() => setIsListShown(false)} />}
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // The hint covers the content below.
    whole: { zIndex: 1, marginTop: 4 },
    // A background of its own keeps the text legible in both themes and on banners.
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'flex-start',
      maxWidth: '100%',
      gap: 6,
      minHeight: 36,
      paddingHorizontal: 12,
      borderRadius: 18,
      backgroundColor: surface.surface_card,
    },
    icon: { width: 18, height: 18 },
    area: { ...typography.content_semibold, flexShrink: 1, color: text.text_heading },
  });
