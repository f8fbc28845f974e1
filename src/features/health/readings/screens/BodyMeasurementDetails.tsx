import { StyleSheet, View } from 'react-native';
import { BodyMassIndex } from '../../profile/components/BodyMassIndex';
import { ReadingsPage } from '../components/ReadingsPage';

/** Height, weight, and what they give together. */
export const BodyMeasurementDetails = () => (
  <ReadingsPage
    title="HealthProfile.body"
    kinds={['weight', 'height']}
    end={({ bodyMeasurement = [] }) => {
      const bmi = bodyMeasurement.find(reading => reading.bmi)?.bmi;
      return (
        !!bmi && (
          <View style={styles.index}>
            <BodyMassIndex index={Math.round(Number(bmi) * 10) / 10} />
          </View>
        )
      );
    }}
  />
);

const styles = StyleSheet.create({ index: { paddingVertical: 24 } });
