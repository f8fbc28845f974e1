import { lipidKinds } from '../../logic/bands';
import { useLipidConfig } from '../../logic/readingDisplay';
import { LipidBlog } from '../components/LipidBlog';
import { ReadingsPage } from '../components/ReadingsPage';
import { useBands } from '../logic/useBands';

/** How many years the user can look back, unless the configuration says otherwise. */
const DEFAULT_YEARS = 5;

/** The blood fats, which a laboratory measures, with articles about them. */
export const LipidProfileDetails = () => (
  <ReadingsPage
    title="HealthProfile.lipids"
    kinds={lipidKinds}
    importKind="lp"
    getBands={useBands()}
    renderFooter={() => <LipidBlog />}
    years={useLipidConfig().yearlyDuration ?? DEFAULT_YEARS}
  />
);
