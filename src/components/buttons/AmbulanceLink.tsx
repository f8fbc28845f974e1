import { Text } from 'react-native';
import { AMBULANCE_AT } from '@/base/constants/markets';
import { openDielpad } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from './TextLink';

/**
 * Calls the ambulance. The name of the phone's time zone says in which country the phone is. The clock alone wouldn't:
 * other countries have the same time.
 */
export function AmbulanceLink() {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
  const number = AMBULANCE_AT[timeZone] ?? AMBULANCE_AT.ABROAD!;
  return (
    <Text>
      <TextLink
        style={{ ...typography.content_bold, color: text.caution_action }}
        onPress={() => openDielpad(number)}
      >
        {t('Emergency.ambulance', { number })}
      </TextLink>
    </Text>
  );
}
