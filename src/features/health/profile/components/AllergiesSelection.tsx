import { View } from 'react-native';
import { STATIC_NAME } from '@/base/constants/health';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { CommonImages } from '@/base/pictures/commonImages';
import { mirroredInRTL } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { SwitchRow } from '@/components/choices/SwitchRow';
import { ErrorLine } from '@/components/fields/ErrorLine';
import { joinLabels } from '@/components/visibility/joinLabels';
import { contentOf, offeredBy, wordsIn, worded, type Questions } from '../../logic/questions';
import { allergyCategories } from '../logic/allergyCategories';
import type { Allergies } from '../logic/answers';
import { AllergySheet } from './AllergySheet';
import { AnswerLine, SHOWN } from './AnswerLine';
import { AnswerRow } from './AnswerRow';

const WayOn = mirroredInRTL(CommonImages.ARROW_RIGHT_BLACK);

interface Props {
  questions: Questions;
  value: Allergies;
  onChange: (value: Allergies) => void;
  error?: string;
}

/** What somebody is allergic to, or that there is nothing. */
export function AllergiesSelection({ questions, value, onChange, error }: Props) {
  const t = useText();
  const categories = allergyCategories(questions);
  const [open, setOpen] = useRestorableState<keyof Allergies['lists']>('opened allergies');
  const opened = categories.find(({ list }) => list === open);
  const { isNone, lists } = value;
  const words = wordsIn(questions);

  return (
    <View>
      <ErrorLine text={error} />
      <AnswerRow picture={contentOf(questions, STATIC_NAME.NO_ALLERGY).url}>
        <SwitchRow
          label={t('HealthProfile.noAllergies')}
          isOn={isNone}
          onChange={isOn => onChange({ isNone: isOn, lists })}
        />
      </AnswerRow>
      {categories.map(({ list, option, off }) => {
        const chosen = lists[list];
        return (
          <AnswerRow
            key={list}
            picture={isNone ? off : option.imageURL}
            name={worded(option, 'text')}
            isBold={!!chosen.length}
            arrow={WayOn}
            isOff={isNone}
            onPress={() => {
              // The sheet goes on from this, whatever is read meanwhile.
              onChange(value);
              setOpen(list);
            }}
          >
            {!!chosen.length && (
              <AnswerLine text={joinLabels(...chosen.slice(0, SHOWN).map(words))} count={chosen.length} />
            )}
          </AnswerRow>
        );
      })}
      {opened && (
        <AllergySheet
          title={worded(opened.option, 'text')}
          offered={offeredBy(opened.option)}
          words={words}
          chosen={lists[opened.list]}
          heading={opened.heading}
          placeholder={opened.placeholder}
          onDone={texts => {
            setOpen(undefined);
            onChange({ isNone: false, lists: { ...lists, [opened.list]: texts } });
          }}
        />
      )}
    </View>
  );
}
