import { StarRating } from '@/components/ratings/StarRating';
import { Stars } from '@/components/ratings/Stars';
import { Kept } from '../Kept';
import { say } from '../samples';
import { Specimen } from '../Specimen';

export default function Ratings() {
  return (
    <>
      <Specimen name="Stars">
        {[0, 1, 3.5, 4.3, 5].map(value => (
          <Stars key={value} value={value} />
        ))}
        <Stars value={4.8} size={28} />
      </Specimen>
      <Specimen name="StarRating">
        <Kept initial={0}>
          {(answer, keep) => (
            <StarRating label={say('Your visit', 'زيارتك')} answer={answer} onClick={keep} />
          )}
        </Kept>
      </Specimen>
      <Specimen name="StarRating that keeps its answer">
        <StarRating label={say('The application', 'التطبيق')} answer={2} isBlue />
      </Specimen>
      <Specimen name="StarRating disabled">
        <StarRating answer={4} disableItems onClick={() => {}} />
      </Specimen>
    </>
  );
}
