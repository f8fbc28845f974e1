import { Text } from 'react-native';
import { getCallCentreNumber } from '@/base/helpers/getCallCentreNumber';
import { openDielpad } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';

/** Whom to call with questions. */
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
