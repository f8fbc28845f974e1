import { StyleSheet, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { LinearGradientView } from '@/components/sheets/LinearGradientView';
import { ConsultationBookingStep } from './ConsultationBookingStep';

interface Props {
  step: 1 | 2;
  onBack: () => void;
}

/** The header of the care programme's checkout, with its two steps. */
export function CheckoutPageHeader({ step, onBack }: Props) {
  const title = useText()('Checkout.DODCheckoutHeader');
  const { colors, text } = useTokenizedTheme();
  const titleStyle = { color: text.button_action };
  return (
    <View>
      {/* The gradient is three times as long as the header, which shows only its first third. */}
      <LinearGradientView colors={[colors.secondary_400, colors.secondary_50]} end={{ x: 0.5, y: 3 }}>
        <HeaderWithIcons
          headerTitle={title}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={onBack}
          showBottomSeprator={false}
          containerStyle={styles.clear}
          headerTitleStyle={titleStyle}
          leftImageStyle={{ tintColor: titleStyle.color }}
        />
      </LinearGradientView>
      <ConsultationBookingStep step={step} />
    </View>
  );
}

const styles = StyleSheet.create({ clear: { backgroundColor: 'transparent' } });
