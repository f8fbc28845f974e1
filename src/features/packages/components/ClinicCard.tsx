import { StyleSheet, Text, View } from 'react-native';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';

interface Props {
  clinic: { name?: string; distance?: string };
  picture?: string;
  /** For a card in a list of choices: whether this clinic is selected. */
  isSelected?: boolean;
  onPress?: () => void;
}

/** A clinic that offers a package. */
export function ClinicCard({ clinic: { name, distance }, picture, isSelected, onPress }: Props) {
  const styles = Styles(useTokenizedTheme());
  const content = (
    <>
      <View style={styles.picture}>
        <Graphic source={AppointmentIcons.INPERSON_ICON} style={styles.fallbackIcon} />
        <Graphic
          source={picture}
          resizeMode="cover"
          style={StyleSheet.absoluteFill}
          {...renderAutomationIDs('facility_Image')}
        />
      </View>
      <View style={styles.texts}>
        <Text style={styles.name} {...renderAutomationIDs('name')}>
          {name}
        </Text>
        {!!distance && (
          <Text style={styles.distance} {...renderAutomationIDs('distance')}>
            {distance}
          </Text>
        )}
      </View>
      {isSelected && (
        <Graphic
          source={CommonImages.IC_CHECK_BLUE}
          style={styles.check}
          {...renderAutomationIDs('IS_CHECKs')}
        />
      )}
    </>
  );
  if (!onPress) return <View style={styles.card}>{content}</View>;
  return (
    <Press
      onPress={onPress}
      pressedOpacity={0.7}
      {...(isSelected !== undefined && { accessibilityRole: 'radio', 'aria-checked': isSelected })}
      style={[styles.card, isSelected && styles.chosen]}
    >
      {content}
    </Press>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      overflow: 'hidden',
      minHeight: 88,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    chosen: { borderColor: text.action },
    picture: {
      width: 96,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: surface.surface_primary_lighter,
    },
    // This icon is visible if the photo is missing.
    fallbackIcon: { width: 32, height: 32, tintColor: text.text_body },
    texts: { flex: 1, justifyContent: 'center', gap: 4, padding: 12, paddingEnd: 36 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    distance: { ...typography.content_regular, color: text.text_body },
    check: { position: 'absolute', top: 0, end: 0, width: 32, height: 32 },
  });
