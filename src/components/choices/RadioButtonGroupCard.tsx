import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { InputText } from '../fields/InputText';
import { RadioButtonCard } from './RadioButtonCard';
import { RadioGroup } from './RadioGroup';

/** What its owner is told, whatever the language. */
const answers = { Yes: 'YesNo.yes', No: 'YesNo.no' } as const;
type Answer = keyof typeof answers;

interface Props {
  onSelected?: (answer: Answer) => void;
  /** Whether a "Yes" asks for a reason. */
  displayTextInput?: boolean;
  onReasonChanged?: (reason: string) => void;
  /** What the group begins with. */
  initVal?: Answer | '';
  initReason?: string;
}

/** A question to be answered with yes or no. */
export function RadioButtonGroupCard({ initVal = '', initReason = '', ...given }: Props) {
  const t = useText();
  const [choice, setChoice] = useState(initVal);
  const [reason, setReason] = useState(initReason);
  return (
    <View>
      <RadioGroup style={styles.row}>
        {(['Yes', 'No'] as const).map(answer => (
          <RadioButtonCard
            key={answer}
            titleText={t(answers[answer])}
            selected={choice === answer}
            onSelect={() => {
              setChoice(answer);
              given.onSelected?.(answer);
            }}
            btnStyle={styles.answer}
          />
        ))}
      </RadioGroup>
      {choice === 'Yes' && given.displayTextInput && (
        <InputText
          placeholder={t('YesNo.reason')}
          maxLength={50}
          textValue={reason}
          onChangeText={text => {
            setReason(text);
            given.onReasonChanged?.(text);
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 32 },
  answer: { minWidth: 58, marginHorizontal: 0 },
});
