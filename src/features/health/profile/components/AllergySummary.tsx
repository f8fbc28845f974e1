/*
 * Shows the saved answers about allergies for reading only. Either a row says that there are none
 * and the categories are disabled, or a category with entries can be unfolded to list all of them.
 * The only state is which list is open, and each render checks it against the current answers.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { STATIC_NAME } from '@/base/constants/health';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { joinLabels } from '@/components/visibility/joinLabels';
import { contentOf, createAnswerTranslator, localizedField, type Questions } from '../../logic/questions';
import { allergyCategories } from '../logic/allergyCategories';
import type { Allergies } from '../logic/answers';
import { AnswerLine, MAX_VISIBLE_ANSWERS } from './AnswerLine';
import { AnswerRow } from './AnswerRow';

interface Props {
  questions: Questions;
  value: Allergies;
}

/**
 * The patient's answers about allergies. One category at a time is open, at first one with entries. The others show their
 * first entries.
 */
export function AllergySummary({ questions, value: { isNone, lists } }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const categories = allergyCategories(questions);
  // React calls this function only for the first render, so later answers don't change which
  // category is open. If the first category is empty and the second has entries, the second starts
  // open. Without any entries, none does.
  const [openList, setOpenList] = useState(() => categories.find(({ list }) => lists[list].length)?.list);
  const translate = createAnswerTranslator(questions);
  return (
    <View>
      {isNone && (
        <AnswerRow
          picture={contentOf(questions, STATIC_NAME.NO_ALLERGY).url}
          name={t('HealthProfile.noAllergiesKnown')}
          isBold
        />
      )}
      {categories.map(({ list, option, disabledPicture }) => {
        const answers = lists[list];
        // The lists can still hold entries while `isNone` is true, because the switch that sets it
        // keeps them. They must not show then.
        const isDisabled = isNone || !answers.length;
        // `openList` may still name a category that has since lost its entries, so being disabled
        // comes first and closes the row.
        const isOpen = !isDisabled && openList === list;
        // Pressing an open row closes it, and pressing another replaces `openList`, so at most one
        // is open. The answers serve as keys in the open row and therefore have to be unique
        // within a category.
        return (
          <AnswerRow
            key={list}
            picture={isDisabled ? disabledPicture : option.imageURL}
            name={localizedField(option, 'text')}
            isBold={!isDisabled}
            arrow={isOpen ? CommonImages.ARROW_UP_GREY : CommonImages.ARROW_DOWN_GREY}
            isDisabled={isDisabled}
            isOpen={isOpen}
            onPress={() => setOpenList(isOpen ? undefined : list)}
          >
            {!isDisabled && !isOpen && (
              <AnswerLine
                text={joinLabels(...answers.slice(0, MAX_VISIBLE_ANSWERS).map(translate))}
                count={answers.length}
              />
            )}
            {isOpen &&
              answers.map(answer => (
                <Text key={answer} style={[typography.content_regular, { color: text.text_body }]}>
                  {`• ${translate(answer)}`}
                </Text>
              ))}
          </AnswerRow>
        );
      })}
    </View>
  );
}
