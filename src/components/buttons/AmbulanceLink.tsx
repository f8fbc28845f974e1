import { Text } from 'react-native';
import { useSelector } from 'react-redux';
import { AMBULANCE_AT } from '@/base/constants/markets';
import { openDielpad } from '@/base/helpers/linksOpen';
import { isOnMarketTime } from '@/base/helpers/marketTime';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from './TextLink';

/** Dials the ambulance, wherever somebody is told to call one. A phone on other clocks is in another country. */
export function AmbulanceLink() {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const country = useSelector((state: RootState) => state.userReducer.storedCountryCode) ?? '';
  const number = (isOnMarketTime() && AMBULANCE_AT[country]) || AMBULANCE_AT.ABROAD!;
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
