import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { analyticsHealthProfile } from '@/base/analytics/events/healthProfile';
import { GA_HEALTH_PROFILE } from '@/base/analytics/names/healthProfileEvents';
import { patientInUse } from '@/base/store/patient';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import {
  getPatientWiseHPOnboardingData,
  postHPEntry,
  type HealthAnswers,
  type HealthProfileRecord,
} from '../../data/readings';
import { emitAction, emitBanner, emitFeed } from '../../logic/changes';
import { entryFailed, entryRefused } from '../../logic/entryFaults';
import { isSame } from './answers';

/** One answer of the health profile, as a screen changes it. */
export interface AnswerKind<Value> {
  name: TextKey;
  /** While nothing is chosen. */
  missing: TextKey;
  from: (record: HealthProfileRecord) => Value;
  isAnswered: (value: Value) => boolean;
  membersOf: (now: Value, before: Value) => HealthAnswers;
  /** What reports hear of it. */
  reported?: (value: Value) => Record<string, unknown>;
}

/** Changes an answer of the patient in use. Only what was read before is ever replaced. */
export function useAnswerEdit<Value>(kind: AnswerKind<Value>) {
  const navigation = useNavigation();
  const userId = useSelector(patientInUse);
  const read = useRead(userId ? { userId } : null, async params =>
    kind.from(await ask(getPatientWiseHPOnboardingData, { params })),
  );
  const [changed, setChanged] = useState<{ userId: string; value: Value }>();
  const [isChecked, setIsChecked] = useState(false);
  const isSaved = useRef(false);
  const before = read.data;
  const value = changed?.userId === userId ? changed.value : before;
  const isChanged = value !== undefined && !isSame(value, before);

  const save = useAct(async () => {
    if (value === undefined || before === undefined) return;
    const screenName = getLocalizedText(kind.name);
    if (!kind.isAnswered(value)) {
      setIsChecked(true);
      return entryRefused(getLocalizedText(kind.missing), screenName, 'details');
    }
    if (isChanged) {
      try {
        await ask(postHPEntry, { params: { userId, ...kind.membersOf(value, before) } });
      } catch (error) {
        return entryFailed(error, screenName, 'details');
      }
      successToast(getLocalizedText('HealthProfile.toastHW', { message: screenName }));
      analyticsHealthProfile(GA_HEALTH_PROFILE.HP_UPDATE, { screenName, value: kind.reported?.(value) });
      emitAction();
      emitBanner();
      emitFeed();
    }
    isSaved.current = true;
    if (navigation.isFocused()) navigation.goBack();
  });

  return {
    read,
    value,
    isChanged,
    isChecked,
    save,
    /** Whether the screen may close without a question. */
    isSaved: () => isSaved.current,
    change(next: Value) {
      setChanged({ userId, value: next });
      setIsChecked(false);
    },
  };
}
