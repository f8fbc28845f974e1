import ExternalLink from 'lucide-react-native/icons/external-link';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { topicIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { ThemedTransparentButton } from '../buttons/ThemedTransparentButton';
import { PlaceholderView } from '../screen/PlaceholderView';

const picture = topicIcon(ExternalLink);

interface Props {
  /** A browser tells no more of an address that isn't ours. */
  origin: string;
  onReturn: () => void;
}

/** A page of the website has a link to another site. It opens in the browser, if the person agrees. */
export function LedElsewhere({ origin, onReturn }: Props) {
  const t = useText();
  const site = origin.replace(/^\w+:\/\//, '');
  return (
    <PlaceholderView
      image={picture}
      title={t('Screen.elsewhere')}
      description={t('Screen.elsewhereHint', { site })}
      enableButton
      buttonTitle={t('Screen.openSite', { site })}
      onPressButton={() => void openWebAddress(origin)}
    >
      <ThemedTransparentButton title={t('Screen.backToPage')} onPress={onReturn} />
    </PlaceholderView>
  );
}
