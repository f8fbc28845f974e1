import Scale from 'lucide-react-native/icons/scale';
import { line } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { usePolicy } from '../logic/usePolicy';
import { PolicyLine } from './PolicyLine';
import { Section } from './Section';

const scale = line(Scale);

/** What the law wants people to know before they rely on a product's page. */
export function LegalNotice() {
  const title = useText()('ProductDetail.legaldisclaimer');
  const policy = usePolicy('legal_disclaimer_content', title);
  if (!policy) return null;
  return (
    <Section isFramed>
      <PolicyLine picture={scale} text={title} policy={policy} />
    </Section>
  );
}
