import { Text } from 'react-native';
import { getCallCentreNumber } from '@/base/helpers/getCallCentreNumber';
import { openDielpad } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';

/** A question, followed by a link that calls the call centre. */
export function CallCentreLine({ question }: { question: string }) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  return (
    <Text style={{ ...typography.content_regular, color: text.text_body }}>
      {`${question.trim()} `}
      <TextLink
        onPress={() => void openDielpad(getCallCentreNumber())}
        style={{ ...typography.content_bold, color: text.action }}
      >
        {t('PresSubmitted.CallCenter2')}
      </TextLink>
    </Text>
  );
}
