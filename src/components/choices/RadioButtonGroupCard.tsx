import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { InputText } from '../fields/InputText';
import { RadioButtonCard } from './RadioButtonCard';
import { RadioGroup } from './RadioGroup';

const YES = 'Yes';
const answers = [YES, 'No'] as const;
type Answer = (typeof answers)[number];

interface Props {
  onSelected?: (answer: Answer) => void;
  /** Whether a "Yes" asks for a reason. */
  displayTextInput?: boolean;
  onReasonChanged?: (reason: string) => void;
  /** What the group begins with. */
  initVal?: Answer | '';
  initReason?: string;
}

/** A question to be answered with yes or no, in English in both languages. */
export function RadioButtonGroupCard({ initVal = '', initReason = '', ...given }: Props) {
  const styles = Styles(legacyTheme);
  const [choice, setChoice] = useState(initVal);
  const [reason, setReason] = useState(initReason);
  return (
    <View>
      <RadioGroup style={styles.row}>
        {answers.map(answer => (
          <RadioButtonCard
            key={answer}
            theme={legacyTheme}
            titleText={answer}
            selected={choice === answer}
            onSelect={() => {
              setChoice(answer);
              given.onSelected?.(answer);
            }}
            btnStyle={styles.answer}
            txtStyle={styles.title}
          />
        ))}
      </RadioGroup>
      {choice === YES && given.displayTextInput && (
        <InputText
          isTall
          editable
          placeholder="Please mention here..."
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

const Styles = ({ fonts, fontSize }: LegacyTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 32 },
    answer: { minWidth: 58, marginHorizontal: 0, alignItems: 'center' },
    title: { ...fonts.DAVuved.semiBold, ...fontSize.fontSize14 },
  });
