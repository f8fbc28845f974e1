import { View } from 'react-native';
import type { Medicine } from '../logic/readConsultation';
import { DescriptionCard } from '../shared/DescriptionCard';
import { ExpandableCard } from '../shared/ExpandableCard';

/** What was prescribed. Each thing tells how it is taken when somebody opens it. */
export const MedicineList = ({ medicines }: { medicines: readonly Medicine[] }) => (
  <View>
    {medicines.map((medicine, index) => (
      <ExpandableCard key={index} title={medicine.tabletName} disableBorder>
        <DescriptionCard medicine={medicine} />
      </ExpandableCard>
    ))}
  </View>
);
