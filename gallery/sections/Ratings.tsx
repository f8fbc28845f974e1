/*
 * Lays out star ratings in two forms: Stars, which gets a bare value, and StarRating, which gets
 * an answer. In the first StarRating example the answer lives in WithState, starts at 0 and is
 * replaced through `setValue`; the other two get fixed answers, so a press cannot change them from
 * here.
 */
import { StarRating } from '@/components/ratings/StarRating';
import { Stars } from '@/components/ratings/Stars';
import { Example } from '../Example';
import { sampleText } from '../samples';
import { WithState } from '../WithState';

export default function Ratings() {
  // The sample values double as React keys, so they must stay distinct. They cover both ends, 0
  // and 5, and the fractions 3.5 and 4.3.
  return (
    <>
      <Example name="Stars">
        {[0, 1, 3.5, 4.3, 5].map(value => (
          <Stars key={value} value={value} />
        ))}
        <Stars value={4.8} size={28} />
      </Example>
      <Example name="StarRating">
        <WithState initial={0}>
          {(answer, setValue) => (
            <StarRating label={sampleText('Your visit', 'زيارتك')} answer={answer} onClick={setValue} />
          )}
        </WithState>
      </Example>
      <Example name="StarRating that keeps its answer">
        <StarRating label={sampleText('The application', 'التطبيق')} answer={2} isBlue />
      </Example>
      <Example name="StarRating disabled">
        <StarRating answer={4} disableItems onClick={() => {}} />
      </Example>
    </>
  );
}
