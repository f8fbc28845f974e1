import { useState } from 'react';
import { Text, View } from 'react-native';
import { STATIC_NAME } from '@/base/constants/health';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { contentOf, wordsIn, worded, type Questions } from '../../logic/questions';
import { allergyCategories } from '../logic/allergyCategories';
import type { Allergies } from '../logic/answers';
import { AnswerRow } from './AnswerRow';

interface Props {
  questions: Questions;
  value: Allergies;
}

/** What somebody has said about allergies. One category at a time is open, at first one that holds something. */
export function AllergySummary({ questions, value: { isNone, lists } }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const categories = allergyCategories(questions);
  const [open, setOpen] = useState(() => categories.find(({ list }) => lists[list].length)?.list);
  const words = wordsIn(questions);
  return (
    <View>
      {isNone && (
        <AnswerRow
          picture={contentOf(questions, STATIC_NAME.NO_ALLERGY).url}
          name={t('HealthProfile.noAllergiesKnown')}
          isBold
        />
      )}
      {categories.map(({ list, option, off }) => {
        const isOff = isNone || !lists[list].length;
        const isOpen = !isOff && open === list;
        return (
          <AnswerRow
            key={list}
            picture={isOff ? off : option.imageURL}
            name={worded(option, 'text')}
            isBold={!isOff}
            arrow={isOpen ? CommonImages.ARROW_UP_GREY : CommonImages.ARROW_DOWN_GREY}
            isOff={isOff}
            isOpen={isOpen}
            onPress={() => setOpen(isOpen ? undefined : list)}
          >
            {isOpen &&
              lists[list].map(answer => (
                <Text key={answer} style={[typography.content_regular, { color: text.text_body }]}>
                  {`• ${words(answer)}`}
                </Text>
              ))}
          </AnswerRow>
        );
      })}
    </View>
  );
}
