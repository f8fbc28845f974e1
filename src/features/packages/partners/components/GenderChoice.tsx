import { Text } from 'react-native';
import { HomecareImages } from '@/base/pictures/homecareImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { SegmentControl } from '@/components/choices/SegmentControl';
import { Section } from '@/components/screen/Section';

interface Props {
  gender?: string;
  onChoose: (gender: string) => void;
}

/** The patient can ask for a woman or a man to visit them at home. This is optional, and not guaranteed. */
export function GenderChoice({ gender, onChoose }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  return (
    <Section title={t('servicePageCheckout.genderCard.title')} note={t('PartnerPackage.optional')}>
      <SegmentControl
        isEdit
        segments={[
          {
            key: 'male',
            label: t('servicePageCheckout.genderCard.male'),
            image: HomecareImages.MALE_ICON,
          },
          {
            key: 'female',
            label: t('servicePageCheckout.genderCard.female'),
            image: HomecareImages.FEMALE_ICON,
          },
        ]}
        value={gender}
        onPressSegment={(_, key) => onChoose(key)}
      />
      <Text style={{ ...typography.content_regular, color: text.text_body }}>
        <Text style={typography.content_bold}>{t('servicePageCheckout.genderCard.note')}</Text>{' '}
        {t('servicePageCheckout.genderCard.noteValue')}
      </Text>
    </Section>
  );
}
