import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Screen } from '@/components/screen/Screen';
import { Banner } from '../../components/Banner';

/** Pages outside this repository open this screen if their payment for a partner's package has failed. */
export function PackageBookingFailed({ route: { params } }: ScreenProps<'PackageBookingFailedScreen'>) {
  const t = useText();
  return (
    <Screen
      footer={
        <ThemedSubmitButton
          title={t('servicePageCheckout.orderFailed.tryAgain')}
          onPress={params?.onBackPress ?? goBackOrHome}
        />
      }
    >
      <PlaceholderView
        image={CommonImages.SOMETHING_WENT_WRONG}
        title={t('servicePageCheckout.orderFailed.title')}
        description={t('servicePageCheckout.orderFailed.description')}
      >
        <Banner text={t('servicePageCheckout.orderFailed.noteMsg')} isWarning />
      </PlaceholderView>
    </Screen>
  );
}
