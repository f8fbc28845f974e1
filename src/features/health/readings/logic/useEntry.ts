import { useState } from 'react';
import { useSelector } from 'react-redux';
import { dateFormatInParam, dateFormatWithOffset, dateTimeHHmmss } from '@/base/helpers/dates';
import { patientInUse } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { postHPEntry } from '../../data/readings';
import { emitAction, emitBanner, emitFeed } from '../../logic/changes';
import { typedNumber } from '../../logic/readingInput';
import { entryFailed } from '../../profile/logic/entryFailure';
import { parseCustomDateTime } from './periods';
import type { Vital } from './vitals';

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
    if (!vital.fields.every(isRight)) return;
    const times = { chosen: ` ${dateTimeHHmmss(takenAt)}`, now: '', none: ' 00:00' };
    const moment = parseCustomDateTime(dateFormatInParam(takenAt) + times[vital.time], vital.time !== 'none');
    const numbers = Object.fromEntries(vital.fields.map(({ name }) => [name, Number(texts[name])]));
    const timestamp = dateFormatWithOffset(moment > new Date() ? new Date() : moment);
    const name = getLocalizedText(vital.title);
    try {
      await ask(postHPEntry, { params: { userId, ...vital.membersOf({ ...numbers, timestamp }) } });
    } catch (error) {
      return entryFailed(error, name);
    }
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
