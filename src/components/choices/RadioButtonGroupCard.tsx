import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { InputText } from '../fields/InputText';
import { RadioButtonCard } from './RadioButtonCard';
import { RadioGroup } from './RadioGroup';

/** The values for `onSelected`, which are the same in every language, with the keys of their texts. */
const answers = { Yes: 'YesNo.yes', No: 'YesNo.no' } as const;
type Answer = keyof typeof answers;

interface Props {
  onSelected?: (answer: Answer) => void;
  /** Whether "Yes" shows a field for the reason. */
  displayTextInput?: boolean;
  onReasonChanged?: (reason: string) => void;
  /** The answer that is selected at first. */
  initVal?: Answer | '';
  initReason?: string;
}

/** The answers to a yes-or-no question. */
export function RadioButtonGroupCard({ initVal = '', initReason = '', ...rest }: Props) {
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
              rest.onSelected?.(answer);
            }}
            btnStyle={styles.answer}
          />
        ))}
      </RadioGroup>
      {choice === 'Yes' && rest.displayTextInput && (
        <InputText
          placeholder={t('YesNo.reason')}
          maxLength={50}
          textValue={reason}
          onChangeText={text => {
            setReason(text);
            rest.onReasonChanged?.(text);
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
