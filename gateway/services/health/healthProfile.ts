import { gold, green, red } from '../../../src/base/theme/ramps.ts';
import { patientIdsOf } from '../../accounts.ts';
import type { PatientCall, Service } from '../../doors.ts';
import { notYours } from '../../refusals.ts';
import { healthProfiles, readingNames, type HealthProfile } from '../../seed/healthProfiles.ts';

const DAY = 24 * 60 * 60_000;
/** After so many days it is time to measure again. */
const DUE = 30;

const colours = { Normal: green._700, Elevated: gold.dark, High: red._700 };

function profileOf({ path, account }: PatientCall) {
  if (!patientIdsOf(account).includes(path.userId!)) throw notYours();
  return healthProfiles[path.userId!];
}

const indexOf = ({ height, weight }: NonNullable<HealthProfile['body']>) =>
  Math.round((weight / (height / 100) ** 2) * 10) / 10;

/** Everything that was measured, the latest first. */
function readingsOf({ body, readings }: HealthProfile) {
  const index = body && indexOf(body);
  const status = !index || index < 25 ? 'Normal' : index < 30 ? 'Elevated' : 'High';
  const ofBody = body ? [{ kind: 'BMI' as const, value: String(index), daysAgo: body.daysAgo, status }] : [];
  return [...readings, ...ofBody].toSorted((a, b) => a.daysAgo - b.daysAgo);
}

function feed(call: PatientCall) {
  const { say, now } = call;
  const profile = profileOf(call);
  const cards = (profile ? readingsOf(profile) : []).map(reading => {
    const { kind, value, daysAgo, status } = reading;
    const { name, unit, again } = readingNames[kind];
    const isDue = daysAgo > DUE;
    return {
      kind,
      type: isDue ? `${name.en.toUpperCase()} REMINDER` : name.en.toUpperCase(),
      title: say(isDue ? again : name),
      value,
      unit: say(unit),
      status,
      color: colours[status as keyof typeof colours],
      timestamp: new Date(now - daysAgo * DAY).toISOString(),
      syncStatus: 'isFromLaboratory' in reading && reading.isFromLaboratory === true,
    };
  });
  const config = { minCards: 1, title: say({ en: 'Your health', ar: 'صحتك' }), viewAll: true };
  return { body: { config, data: { cards } } };
}

function summary(call: PatientCall) {
  const { body, blood = null, riskFactors = null, allergies = null } = profileOf(call) ?? {};
  const measured = body && { height: body.height, weight: body.weight, bmi: indexOf(body) };
  return {
    body: [
      { item: 'BODY_MEASUREMENT', data: measured ?? null },
      { item: 'BLOOD_GROUP', data: blood },
      { item: 'RISK_FACTORS', data: riskFactors },
      { item: 'ALLERGIES', data: allergies },
    ],
  };
}

/** What patients have told of their health, and what was measured. */
export const healthProfile: Service = ({ patients }, at) => {
  patients.get(`${at.HP_URL}${at.COMMON_HP_V2_CONST}${at.GET_HEALTH_PROFILE_FEED}:userId`, feed);
  patients.get(`${at.HP_URL}${at.COMMON_HP_CONST}${at.GET_HP_SUMMARY}:userId`, summary);
};
