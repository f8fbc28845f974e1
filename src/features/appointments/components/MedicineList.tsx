import { View } from 'react-native';
import { ExpandableCard } from '@/components/cards/ExpandableCard';
import type { Medicine } from '../logic/readConsultation';
import { DescriptionCard } from '../shared/DescriptionCard';

interface Props {
  medicines: readonly Medicine[];
  /** Called when the last medicine is opened, since its details may be below the edge of the screen. */
  onOpenLast?: () => void;
}

/** The prescribed medicines. Each one can be opened to see how it is taken. */
export const MedicineList = ({ medicines, onOpenLast }: Props) => (
  <View>
    {medicines.map((medicine, index) => (
      <ExpandableCard
        key={index}
        title={medicine.tabletName}
        text={medicine.tabletDescription}
        disableBorder
        onOpen={index === medicines.length - 1 ? onOpenLast : undefined}
      >
        <DescriptionCard medicine={medicine} />
      </ExpandableCard>
    ))}
  </View>
);
