import ExternalLink from 'lucide-react-native/icons/external-link';
import { openWebAddress } from '@/base/helpers/linksOpen';
import { topicIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { ThemedTransparentButton } from '../buttons/ThemedTransparentButton';
import { PlaceholderView } from '../screen/PlaceholderView';

const picture = topicIcon(ExternalLink);

interface Props {
  /** A browser reports only the origin of another site, not the full address. */
  origin: string;
  onReturn: () => void;
}

/** Shown after a page of the website has tried to open another site, which opens in the browser if the user agrees. */
export function ExternalSiteNotice({ origin, onReturn }: Props) {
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
