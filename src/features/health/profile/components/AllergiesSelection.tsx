/*
 * Shows a switch for having no allergies and a row for each category, and opens a sheet to edit
 * one of them. The answers belong to the parent: changes go up through `onChange` as a whole
 * `Allergies` object, and the only state here is which category is open. The sheet starts from the
 * stored answers of its category and hands back the new ones.
 */
import { View } from 'react-native';
import { STATIC_NAME } from '@/base/constants/health';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { CommonImages } from '@/base/pictures/commonImages';
import { mirroredInRTL } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { SwitchRow } from '@/components/choices/SwitchRow';
import { ErrorLine } from '@/components/fields/ErrorLine';
import { joinLabels } from '@/components/visibility/joinLabels';
import {
  contentOf,
  subOptionsOf,
  createAnswerTranslator,
  localizedField,
  type Questions,
} from '../../logic/questions';
import { allergyCategories } from '../logic/allergyCategories';
import type { Allergies } from '../logic/answers';
import { AllergySheet } from './AllergySheet';
import { AnswerLine, MAX_VISIBLE_ANSWERS } from './AnswerLine';
import { AnswerRow } from './AnswerRow';

const ForwardArrow = mirroredInRTL(CommonImages.ARROW_RIGHT_BLACK);

interface Props {
  questions: Questions;
  value: Allergies;
  onChange: (value: Allergies) => void;
  error?: string;
}

/** Lets the user select their allergies, or say that there are none. */
export function AllergiesSelection({ questions, value, onChange, error }: Props) {
  const t = useText();
  const categories = allergyCategories(questions);
  // Holds the key of the list and not the category itself, which is worked out from the questions
  // in each render. Undefined while no sheet is open.
  const [openList, setOpenList] = useRestorableState<keyof Allergies['lists']>('opened allergies');
  // Also undefined if the questions have no category for the stored key. No sheet is drawn then.
  const openCategory = categories.find(({ list }) => list === openList);
  const { isNone, lists } = value;
  const translate = createAnswerTranslator(questions);

  // The switch passes `lists` on unchanged, so the selected allergies are still there when it is
  // turned off again. While it is on, the rows are disabled and use their other picture.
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
      {categories.map(({ list, option, disabledPicture }) => {
        // The row names only the first few answers, but `count` is the full number. If the limit
        // were 2, five answers would give two labels and a count of 5.
        const selected = lists[list];
        return (
          <AnswerRow
            key={list}
            picture={isNone ? disabledPicture : option.imageURL}
            name={localizedField(option, 'text')}
            isBold={!!selected.length}
            arrow={ForwardArrow}
            isDisabled={isNone}
            onPress={() => {
              // The sheet continues with this value, whatever is read in the meantime.
              onChange(value);
              setOpenList(list);
            }}
          >
            {!!selected.length && (
              <AnswerLine
                text={joinLabels(...selected.slice(0, MAX_VISIBLE_ANSWERS).map(translate))}
                count={selected.length}
              />
            )}
          </AnswerRow>
        );
      })}
      {openCategory && (
        <AllergySheet
          title={localizedField(openCategory.option, 'text')}
          options={subOptionsOf(openCategory.option)}
          translate={translate}
          selected={lists[openCategory.list]}
          heading={openCategory.heading}
          placeholder={openCategory.placeholder}
          onDone={texts => {
            // Only the list of the open category is replaced. With foods [a] and others [b],
            // finishing the foods with [c] gives [c] and [b]. An empty result is stored as an
            // empty list and doesn't turn the switch on.
            setOpenList(undefined);
            onChange({ isNone: false, lists: { ...lists, [openCategory.list]: texts } });
          }}
        />
      )}
    </View>
  );
}
