import { configValue, type AppConfigEntry } from '@/base/helpers/appConfig';
import { getLocalizedText } from '@/base/texts/text';
import { settings } from '@/platform/settings';
import type { ProgrammeService } from '../data/programme';

const DEFAULT_SERVICES = [
  ['CareProgramme.firstVisit', 'CareProgramme.firstVisitHint', 'landingAT'],
  ['CareProgramme.medicine', 'CareProgramme.medicineHint', 'landingRX'],
  ['CareProgramme.tests', 'CareProgramme.testsHint', 'landingLab'],
] as const;

/** The services of the programme: those of the configuration, or else the default ones. */
export function getProgrammeServices(
  configuration: readonly AppConfigEntry[] | null | undefined,
  name: 'cdmCarePlanScreen' | 'cdmWellnessRoadmapPopup',
): ProgrammeService[] {
  const configured = configValue(configuration, name);
  if (Array.isArray(configured)) return configured;
  return DEFAULT_SERVICES.map(([title, description, picture]) => ({
    title: getLocalizedText(title),
    description: getLocalizedText(description),
    imageLink: `${settings.staticHost}static/CDM_Images/${picture}.png`,
  }));
}
