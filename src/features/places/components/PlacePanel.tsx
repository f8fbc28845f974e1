import { StyleSheet, Text, View } from 'react-native';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { Graphic } from '@/components/images/Graphic';
import { Skeleton } from '@/components/loaders/Skeleton';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { PlaceResult } from '../logic/lookUpPlace';

/** Test tools know these texts by their own words. */
const idOf = (text: string) => renderAutomationIDs(removeSpace(text));

interface Props {
  /** Nothing while the place is looked up. */
  found?: PlaceResult;
  hasFailed: boolean;
  onRetry: () => void;
  onConfirm: () => void;
}

/** Names the place under the pin, and takes it. */
export function PlacePanel({ found, hasFailed, onRetry, onConfirm }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { areaName, formattedAddress } = found?.details ?? {};
  const isNowhere = found && !found.isLocationFound;

  const title = t(
    hasFailed
      ? 'EpharmacyAddress.couldNotLookUp'
      : isNowhere
        ? 'EpharmacyAddress.noAddressFound'
        : 'EpharmacyAddress.selectDeliveryLocation',
  );

  function place() {
    if (hasFailed)
      return (
        <ThemedTransparentButton title={t('Screen.retry')} onPress={onRetry} buttonStyle={styles.retry} />
      );
    if (isNowhere)
      return (
        <View>
          {[t('EpharmacyAddress.couldNotFindAddress'), t('EpharmacyAddress.moveToAppropriatePlace')].map(
            text => (
              <Text key={text} style={styles.detail} {...idOf(text)}>
                {text}
              </Text>
            ),
          )}
        </View>
      );
    if (!areaName && !formattedAddress)
      return (
        <View {...renderAutomationIDs('please_Wait_Img')}>
          <Skeleton shapes={waiting} />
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
            {formattedAddress}
          </Text>
          {!found?.isServiceable && (
            <Text style={styles.caution}>{t('EpharmacyAddress.deliveryNotAvailableAtTheMoment')}</Text>
          )}
        </View>
      </View>
    );
  }

  return (
    <>
      <SensitiveView style={styles.place} accessibilityLiveRegion="polite">
        <Text accessibilityRole="header" style={styles.title} {...idOf(title)}>
          {title}
        </Text>
        {place()}
      </SensitiveView>
      <ThemedSubmitButton
        title={t('EpharmacyAddress.confirmLocation')}
        disabled={!found?.isServiceable}
        onPress={onConfirm}
      />
    </>
  );
}

const waiting = [
  { width: '45%', height: 18 },
  { width: '80%', height: 16 },
] as const;

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // As high as most places need, so that the map above stands still.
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
