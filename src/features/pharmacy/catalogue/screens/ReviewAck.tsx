import { resetToHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { ShopImages } from '@/base/pictures/shopImages';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';

/** Thanks for a review, or says why there can be none. */
export function ReviewAck({ route: { params } }: ScreenProps<'ReviewAckScreen'>) {
  const t = useText();
  const { bought, headOneText, headTwoText } = params.response;
  return (
    <Screen
      footer={
        <ThemedSubmitButton
          theme={useCustomTheme()}
          title={t('Prescription_eRx.ContinueShopping')}
          onPress={resetToHome}
        />
      }
    >
      <PlaceholderView
        image={bought ? CommonImages.IC_CHECK_BLUE : ShopImages.NO_BOUGHT}
        title={bought ? t('ratingReview.thankTxt1') : headOneText}
        description={bought ? t('ratingReview.thankTxt2') : headTwoText}
      />
    </Screen>
  );
}
