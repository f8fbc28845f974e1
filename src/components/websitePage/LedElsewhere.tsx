import { openWebAddress } from '@/base/helpers/linksOpen';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { ThemedSubmitButton } from '../buttons/ThemedSubmitButton';
import { PlaceholderView } from '../screen/PlaceholderView';

interface Props {
  /** A browser tells no more of an address that isn't ours. */
  origin: string;
  onReturn: () => void;
}

/** A page of the website wanted to lead to somebody else's. That opens outside, if the person wants it. */
export function LedElsewhere({ origin, onReturn }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const site = origin.replace(/^\w+:\/\//, '');
  return (
    <PlaceholderView
      image={CommonImages.SOMETHING_WENT_WRONG}
      title={t('Screen.elsewhere')}
      description={t('Screen.elsewhereHint', { site })}
      enableButton
      buttonTitle={t('Screen.openSite', { site })}
      onPressButton={() => void openWebAddress(origin)}
    >
      <ThemedSubmitButton
        theme={theme}
        type={theme.submitButtonTypes(theme).secondary_L}
        title={t('Screen.backToPage')}
        onPress={onReturn}
      />
    </PlaceholderView>
  );
}
