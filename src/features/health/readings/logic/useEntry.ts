import { useState } from 'react';
import { useSelector } from 'react-redux';
import { healthProfileSubmitEvent } from '@/base/analytics/events/healthProfile';
import { dateFormatInParam, dateFormatWithOffset, dateTimeHHmmss } from '@/base/helpers/dates';
import { patientInUse } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { postHPEntry, type HealthProfileViewAll } from '../../data/readings';
import { emitAction, emitBanner, emitFeed } from '../../logic/changes';
import { entryFailed, entryRefused } from '../../logic/entryFaults';
import { typedNumber } from '../../logic/readingInput';
import { parseCustomDateTime } from './periods';
import type { Vital } from './vital';

/** A new reading of the patient in use, taken now unless somebody says otherwise. */
export function useEntry(vital: Vital, onSaved: () => void) {
  const userId = useSelector(patientInUse);
  const [texts, setTexts] = useState<Record<string, string>>({});
  const [takenAt, setTakenAt] = useState(() => new Date());
  const [isChecked, setIsChecked] = useState(false);
  const isRight = ({ name, limits: [least, most] }: Vital['fields'][number]) => {
    const number = Number(texts[name] || NaN);
    return number >= least && number <= most;
  };

  const save = useAct(async () => {
    setIsChecked(true);
    const name = getLocalizedText(vital.title);
    const place = { kind: 'details', screenName: name } as const;
    const wrong = vital.fields.find(field => !isRight(field));
    if (wrong) {
      // What is typed and can't be true is told to its person alone.
      if (!texts[wrong.name]) {
        const error = getLocalizedText(wrong.error, { message: getLocalizedText(wrong.label) });
        entryRefused(error, place, vital.reported({}));
      }
      return;
    }
    const times = { chosen: ` ${dateTimeHHmmss(takenAt)}`, now: '', none: ' 00:00' };
    const moment = parseCustomDateTime(dateFormatInParam(takenAt) + times[vital.time], vital.time !== 'none');
    const numbers = Object.fromEntries(vital.fields.map(field => [field.name, Number(texts[field.name])]));
    const timestamp = dateFormatWithOffset(moment > new Date() ? new Date() : moment);
    let changed: HealthProfileViewAll | undefined;
    try {
      const params = { userId, ...vital.membersOf({ ...numbers, timestamp }) };
      changed = (await ask(postHPEntry, { params })) as HealthProfileViewAll | undefined;
    } catch (error) {
      return entryFailed(error, place);
    }
    // The answer has the lists that have changed, the new reading last.
    const value = vital.reported(vital.listOf(changed ?? {}).at(-1) ?? {});
    healthProfileSubmitEvent(name, value);
    successToast(getLocalizedText('HealthProfile.bodyMeasureMessage', { message: name }));
    emitAction();
    emitBanner();
    emitFeed();
    onSaved();
  });

  return {
    texts,
    takenAt,
    setTakenAt,
    save,
    errorOf: (field: Vital['fields'][number]) => (isChecked && !isRight(field) ? field.error : undefined),
    /** A keystroke that makes no number has no effect. */
    type({ name, takes }: Vital['fields'][number], text: string) {
      if (takes(text)) setTexts(before => ({ ...before, [name]: typedNumber(text) }));
    },
  };
}
