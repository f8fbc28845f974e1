import MessageCircleX from 'lucide-react-native/icons/message-circle-x';
import { resetToHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { topicIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';

const notBought = topicIcon(MessageCircleX);

/** Thanks for a review, or says why there can be none. */
export function ReviewAck({ route: { params } }: ScreenProps<'ReviewAckScreen'>) {
  const t = useText();
  const { bought, headOneText, headTwoText } = params.response;
  return (
    <Screen
      footer={<ThemedSubmitButton title={t('Prescription_eRx.ContinueShopping')} onPress={resetToHome} />}
    >
      <PlaceholderView
        image={bought ? CommonImages.IC_CHECK_BLUE : notBought}
        title={bought ? t('ratingReview.thankTxt1') : headOneText}
        description={bought ? t('ratingReview.thankTxt2') : headTwoText}
      />
    </Screen>
  );
}
