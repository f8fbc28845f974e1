import type { ReactNode } from 'react';
import { CommonImages } from '@/base/pictures/commonImages';
import { goBackOrHome } from '@/base/navigation/home';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useRead } from '@/server/network/useRead';
import { LeaveQuestion } from '../../components/LeaveQuestion';
import { readQuestions, type Questions } from '../../logic/questions';
import { useAnswerEdit, type AnswerKind } from '../logic/useAnswerEdit';

interface Shown<Value> {
  questions: Questions;
  value: Value;
  onChange: (value: Value) => void;
  /** Somebody wanted to save it, and something is missing. */
  error?: string;
}
interface Props<Value> {
  kind: AnswerKind<Value>;
  children: (shown: Shown<Value>) => ReactNode;
}

/** Shows one answer of the health profile, and lets its patient change it. */
export function AnswerScreen<Value>({ kind, children }: Props<Value>) {
  const t = useText();
  const theme = useCustomTheme();
  const questions = useRead('questions', readQuestions);
  const edit = useAnswerEdit(kind);
  const { value } = edit;
  return (
    <Screen
      header={
        <HeaderWithIcons
          theme={theme}
          headerTitle={t(kind.name)}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
        />
      }
      footer={
        <ThemedSubmitButton
          theme={theme}
          title={t('HealthProfile.save')}
          onPress={() => void edit.save.run()}
          isBusy={edit.save.isActing}
          disabled={!questions.data || value === undefined}
        />
      }
    >
      <ReadBody read={questions}>
        {all => (
          <ReadBody read={edit.read}>
            {() =>
              value !== undefined && (
                <SensitiveView>
                  {children({
                    questions: all,
                    value,
                    onChange: edit.change,
                    error: edit.isChecked ? t(kind.missing) : undefined,
                  })}
                </SensitiveView>
              )
            }
          </ReadBody>
        )}
      </ReadBody>
      <LeaveQuestion
        isDue={edit.isChanged}
        isOver={edit.isSaved}
        description={t('HealthProfile.confirmationBoxSubHeading')}
      />
    </Screen>
  );
}
