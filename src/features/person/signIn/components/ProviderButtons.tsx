import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { LoginProvider } from '@/server/network/authService';
import { getProviderAppearance } from '../logic/socialProviders';

interface Props {
  providers: LoginProvider[];
  onPress: (provider: LoginProvider) => void;
  disabled?: boolean;
  /** Shows the names beside the icons. A provider without an icon always has its name. */
  showsNames?: boolean;
}

/** Buttons for signing in with a social network or the national identity. */
export function ProviderButtons({ providers, onPress, disabled, showsNames }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.row}>
      {providers.map(provider => {
        const { providerName } = provider;
        const appearance = getProviderAppearance(providerName);
        const label = `${t('LoginFlow.continueWith')} ${appearance ? t(appearance.text) : providerName}`;
        return (
          <Press
            key={providerName}
            onPress={() => onPress(provider)}
            disabled={disabled}
            accessibilityLabel={label}
            style={isPressed => [styles.button, isPressed && styles.held]}
          >
            {appearance && <Graphic source={appearance.icon} style={styles.icon} />}
            {(showsNames || !appearance) && (
              <Text style={styles.label}>{showsNames ? label : providerName}</Text>
            )}
          </Press>
        );
      })}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 12 },
    button: {
      flex: 1,
      minHeight: 52,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 12,
      padding: 8,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    held: { backgroundColor: surface.page_background },
    icon: { width: 24, height: 24 },
    label: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
  });
