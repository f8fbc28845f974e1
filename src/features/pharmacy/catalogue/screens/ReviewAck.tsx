import MessageCircleX from 'lucide-react-native/icons/message-circle-x';
import { resetToHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { topicIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';

const notBoughtIcon = topicIcon(MessageCircleX);

/** Thanks the user for a review, or explains why the user can't write one. */
export function ReviewAck({ route: { params } }: ScreenProps<'ReviewAckScreen'>) {
  const t = useText();
  const { bought, headOneText, headTwoText } = params.response;
  return (
    <Screen
      footer={<ThemedSubmitButton title={t('Prescription_eRx.ContinueShopping')} onPress={resetToHome} />}
    >
      <PlaceholderView
        image={bought ? CommonImages.IC_CHECK_BLUE : notBoughtIcon}
        title={bought ? t('ratingReview.thankTxt1') : headOneText}
        description={bought ? t('ratingReview.thankTxt2') : headTwoText}
      />
    </Screen>
  );
}
