import { lipidKinds } from '../../logic/bands';
import { useLipidConfig } from '../../logic/bandsShown';
import { LipidBlog } from '../components/LipidBlog';
import { ReadingsPage } from '../components/ReadingsPage';
import { useBands } from '../logic/useBands';

/** One can look back so many years unless the configuration says otherwise. */
const YEARS = 5;

/** The blood fats, which come from the laboratory, and what its doctors advise. */
export const LipidProfileDetails = () => (
  <ReadingsPage
    title="HealthProfile.lipids"
    kinds={lipidKinds}
    imported="lp"
    bandsOf={useBands()}
    end={() => <LipidBlog />}
    years={useLipidConfig().yearlyDuration ?? YEARS}
  />
);
