import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { Graphic } from '@/components/images/Graphic';
import { Skeleton } from '@/components/loaders/Skeleton';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { PlaceResult } from '../logic/lookUpPlace';
import { withTextDirection } from '../shared/addressText';

/** The automation ids of these texts are the texts themselves, without spaces. */
const getAutomationProps = (text: string) => renderAutomationIDs(removeSpace(text));

interface Props {
  /** Undefined while the app looks for the address. */
  place?: PlaceResult;
  hasFailed: boolean;
  onRetry: () => void;
  onConfirm: () => void;
}

/** Shows the address under the pin, and the button that confirms it. */
export function PlacePanel({ place, hasFailed, onRetry, onConfirm }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { areaName, formattedAddress } = place?.details ?? {};
  const hasNoAddress = place && !place.isLocationFound;

  const title = t(
    hasFailed
      ? 'EpharmacyAddress.couldNotLookUp'
      : hasNoAddress
        ? 'EpharmacyAddress.noAddressFound'
        : 'EpharmacyAddress.selectDeliveryLocation',
  );

  function renderPlace() {
    if (hasFailed)
      return (
        <ThemedTransparentButton title={t('Screen.retry')} onPress={onRetry} buttonStyle={styles.retry} />
      );
    if (hasNoAddress)
      return (
        <View>
          {[t('EpharmacyAddress.couldNotFindAddress'), t('EpharmacyAddress.moveToAppropriatePlace')].map(
            text => (
              <Text key={text} style={styles.detail} {...getAutomationProps(text)}>
                {text}
              </Text>
            ),
          )}
        </View>
      );
    if (!areaName && !formattedAddress)
      return (
        <View {...renderAutomationIDs('please_Wait_Img')}>
          <Skeleton shapes={loadingShapes} />
        </View>
      );
    return (
      <View style={styles.row}>
        <Graphic
          source={CommonImages.LOCATION}
          style={styles.icon}
          {...renderAutomationIDs('img_Location')}
        />
        <View style={styles.texts}>
          <Text style={styles.area} {...renderAutomationIDs('address_Title')}>
            {areaName}
          </Text>
          <Text numberOfLines={2} style={styles.detail} {...renderAutomationIDs('address_Detail')}>
            {withTextDirection(formattedAddress)}
          </Text>
          {!place?.isServiceable && (
            <Text style={styles.caution}>{t('EpharmacyAddress.deliveryNotAvailableAtTheMoment')}</Text>
          )}
        </View>
      </View>
    );
  }

  return (
    <>
      <SensitiveView style={styles.place} accessibilityLiveRegion="polite">
        <Text accessibilityRole="header" style={styles.title} {...getAutomationProps(title)}>
          {title}
        </Text>
        {renderPlace()}
      </SensitiveView>
      <ThemedSubmitButton
        title={t('EpharmacyAddress.confirmLocation')}
        disabled={!place?.isServiceable}
        onPress={onConfirm}
      />
    </>
  );
}

const loadingShapes = [
  { width: '45%', height: 18 },
  { width: '80%', height: 16 },
] as const;

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // High enough for most addresses, so that the map above keeps its size.
    place: { minHeight: 112, gap: 12, paddingBottom: 8 },
    title: { ...typography.headline_bold, color: text.text_heading },
    row: { flexDirection: 'row', gap: 8 },
    icon: { width: 24, height: 24 },
    texts: { flex: 1, gap: 2 },
    area: { ...typography.subhead_bold, color: text.text_heading },
    detail: { ...typography.content_regular, color: text.text_body },
    caution: { ...typography.content_semibold, color: text.caution_action },
    retry: { alignSelf: 'flex-start', minHeight: 44 },
  });
