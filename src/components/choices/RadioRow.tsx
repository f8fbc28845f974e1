import { StyleSheet } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { Graphic } from '../images/Graphic';
import { ChoiceRow, type ChoiceRowProps } from './ChoiceRow';

/** One option of a `RadioGroup`. */
export const RadioRow = (row: ChoiceRowProps) => (
  <ChoiceRow
    {...row}
    role="radio"
    mark={
      <Graphic
        source={row.isOn ? CommonImages.RADIO_SELECT : CommonImages.RADIO_UNSELECT}
        style={styles.mark}
      />
    }
  />
);

const styles = StyleSheet.create({ mark: { width: 24, height: 24 } });
