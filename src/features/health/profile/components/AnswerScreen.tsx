/*
 * Loads one answer and the questions, and shows the answer either through renderSummary or, during
 * an edit, through renderChoice. The state of the edit is kept by useAnswerEdit: the header starts
 * an edit by passing the current value to edit.change, the choice reports through the same
 * function, and the footer saves. Leaving is guarded in two ways, depending on whether the edit
 * has changes.
 */
import { useNavigation, usePreventRemove } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { ProfileImages } from '@/base/pictures/profileImages';
import { activePatientId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useQuery } from '@/server/network/useQuery';
import { PageChangedContext } from '../../components/AnswerSheet';
import { HealthHeader } from '../../components/HealthHeader';
import { readQuestions, type Questions } from '../../logic/questions';
import { getAddedMeanwhileText } from '../logic/mergeChoice';
import { useAnswerEdit, type AnswerConfig } from '../logic/useAnswerEdit';

interface SummaryProps<Value> {
  questions: Questions;
  value: Value;
}
interface ChoiceProps<Value> extends SummaryProps<Value> {
  /**
   * Takes a whole value rather than the changed part, because it is edit.change itself.
   */
  onChange: (value: Value) => void;
  /** What is wrong with the answer, after an attempt to save it. */
  error?: string;
}
/**
 * The kind of answer is open: config says how it is loaded and saved, and both render functions
 * get the same Value type that config works with.
 */
interface Props<Value extends object> {
  config: AnswerConfig<Value>;
  renderSummary: (props: SummaryProps<Value>) => ReactNode;
  renderChoice: (props: ChoiceProps<Value>) => ReactNode;
}

/** Shows an answer of the active patient's health profile. The user can change it after pressing "edit". */
export function AnswerScreen<Value extends object>(props: Props<Value>) {
  // A new key for each patient, so that nothing typed for one is saved for another.
  return <Answer key={useSelector(activePatientId)} {...props} />;
}

function Answer<Value extends object>({ config, renderSummary, renderChoice }: Props<Value>) {
  const t = useText();
  const navigation = useNavigation();
  const questions = useQuery('questions', readQuestions);
  const edit = useAnswerEdit(config);
  const { scroll, getFieldProps, scrollToField } = useScrollToField<'answer'>();
  const { value, isEditing, isChanged } = edit;
  // Both have to be there before "edit" or "save" is offered. Otherwise the header could call
  // edit.change with undefined, which is the call that closes an edit.
  const isReady = !!questions.data && value !== undefined;

  // "Back" first closes an edit without changes, and only then the screen.
  usePreventRemove(edit.canReturnToAnswer && !isChanged, ({ data: { action } }) => {
    // The hook has already stopped the action when this runs. Going back is replaced by dropping
    // the edit, so the summary appears again. Other actions, such as a replace or a reset, are
    // sent once more and then leave the screen. With changes the hook is inactive, and
    // LeaveConfirmation gets isUnsaved instead, unless a sheet is open.
    if (['GO_BACK', 'POP'].includes(action.type)) edit.change(undefined);
    else navigation.dispatch(action);
  });

  // Saving resolves to the field to scroll to, or to null, which is passed on as undefined; if it
  // rejects, scrollToField isn't reached. In the choice, a missing answer takes precedence over
  // the text about entries added meanwhile, so only one message is passed at a time.
  return (
    <Screen
      scrollViewRef={scroll}
      header={
        <HealthHeader
          headerTitle={t(config.name)}
          rightImage1={isReady && !isEditing && ProfileImages.EDIT_ICON}
          rightImage1Label={t('HealthProfile.edit')}
          rightImage1OnClick={() => edit.change(value)}
        />
      }
      footer={
        isReady &&
        isEditing && (
          <ThemedSubmitButton
            title={t('HealthProfile.save')}
            onPress={async () => scrollToField((await edit.save.mutateAsync()) ?? undefined)}
            isBusy={edit.save.isPending}
          />
        )
      }
    >
      <PageChangedContext value={isChanged}>
        <QueryBody query={questions}>
          {all => (
            <QueryBody query={edit.query}>
              {() =>
                value !== undefined && (
                  <SensitiveView {...getFieldProps('answer')}>
                    {isEditing
                      ? renderChoice({
                          questions: all,
                          value,
                          onChange: edit.change,
                          error: edit.missing
                            ? t(edit.missing)
                            : getAddedMeanwhileText(t, all, edit.addedMeanwhile),
                        })
                      : renderSummary({ questions: all, value })}
                  </SensitiveView>
                )
              }
            </QueryBody>
          )}
        </QueryBody>
      </PageChangedContext>
      <LeaveConfirmation isUnsaved={isChanged && !edit.isSheetOpen} isClosing={edit.isClosing} />
    </Screen>
  );
}
