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
import { ChangedPage } from '../../components/AnswerSheet';
import { HealthHeader } from '../../components/HealthHeader';
import { readQuestions, type Questions } from '../../logic/questions';
import { notedText } from '../logic/meanwhile';
import { useAnswerEdit, type AnswerKind } from '../logic/useAnswerEdit';

interface Shown<Value> {
  questions: Questions;
  value: Value;
}
interface Changed<Value> extends Shown<Value> {
  onChange: (value: Value) => void;
  /** What is wrong with it, once somebody has tried to save. */
  error?: string;
}
interface Props<Value extends object> {
  kind: AnswerKind<Value>;
  summary: (shown: Shown<Value>) => ReactNode;
  choice: (changed: Changed<Value>) => ReactNode;
}

/** An answer of the health profile: what the patient in use has said, and behind "edit" the way to change it. */
export function AnswerScreen<Value extends object>(props: Props<Value>) {
  // A new key for each patient, so that nothing typed for one is saved for another.
  return <Answer key={useSelector(activePatientId)} {...props} />;
}

function Answer<Value extends object>({ kind, summary, choice }: Props<Value>) {
  const t = useText();
  const navigation = useNavigation();
  const questions = useQuery('questions', readQuestions);
  const edit = useAnswerEdit(kind);
  const { scroll, getFieldProps, scrollToField } = useScrollToField<'answer'>();
  const { value, isEditing, isChanged } = edit;
  const isReady = !!questions.data && value !== undefined;

  // "Back" first closes an edit without changes, and only then the screen.
  usePreventRemove(edit.isOpen && !isChanged, ({ data: { action } }) => {
    if (['GO_BACK', 'POP'].includes(action.type)) edit.change(undefined);
    else navigation.dispatch(action);
  });

  return (
    <Screen
      scroller={scroll}
      header={
        <HealthHeader
          headerTitle={t(kind.name)}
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
            onPress={async () => scrollToField((await edit.save.mutate()) ?? undefined)}
            isBusy={edit.save.isPending}
          />
        )
      }
    >
      <ChangedPage value={isChanged}>
        <QueryBody query={questions}>
          {all => (
            <QueryBody query={edit.read}>
              {() =>
                value !== undefined && (
                  <SensitiveView {...getFieldProps('answer')}>
                    {isEditing
                      ? choice({
                          questions: all,
                          value,
                          onChange: edit.change,
                          error: edit.missing ? t(edit.missing) : notedText(t, all, edit.noted),
                        })
                      : summary({ questions: all, value })}
                  </SensitiveView>
                )
              }
            </QueryBody>
          )}
        </QueryBody>
      </ChangedPage>
      <LeaveConfirmation isUnsaved={isChanged && !edit.isSheetOpen} isClosing={edit.isClosing} />
    </Screen>
  );
}
