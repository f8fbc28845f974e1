import { StyleSheet, Text, View } from 'react-native';
import { AppointmentIcons } from '@/base/pictures/appointmentIcons';
import { openDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic, type ImageSource } from '@/components/images/Graphic';
import { openMapViewApplication } from '@/components/maps/openMap';
import { callClinic } from './callClinic';

interface Props {
  name: string;
  contact?: { countryCode?: string; contactNumber?: string };
  /** Shows the call button even without a number. It then says that there is none. */
  alwaysShowsCall?: boolean;
  /** Latitude and longitude, separated by a comma. */
  location?: string;
  /** Called when the user presses "call". */
  onCall?: () => void;
  /** Automation ids of the two icons. */
  ids?: { call?: string; location?: string };
}

/** Buttons that call a clinic and show it on the map. */
export function ClinicContactButtons({ name, contact, alwaysShowsCall, location, onCall, ids }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const renderButton = (icon: ImageSource, label: string, onPress: () => void, id?: string) => (
    <Press onPress={onPress} pressedOpacity={0.6} style={styles.way}>
      <Graphic source={icon} style={styles.icon} {...renderAutomationIDs(id)} />
      <Text style={styles.label} {...renderAutomationIDs(removeSpace(label))}>
        {label}
      </Text>
    </Press>
  );
  function call() {
    onCall?.();
    callClinic(contact, name);
  }
  const showOnMap = () =>
    void openMapViewApplication(location, name, dialog => store.dispatch(openDialog(dialog)));
  return (
    <View style={styles.ways}>
      {(alwaysShowsCall || !!contact?.contactNumber) &&
        renderButton(AppointmentIcons.CALL_ICON, t('DoctorDetails.contactClinic'), call, ids?.call)}
      {renderButton(AppointmentIcons.LOCATION_ICON, t('DoctorDetails.location'), showOnMap, ids?.location)}
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    ways: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
    way: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      minHeight: 44,
      paddingHorizontal: 16,
      borderRadius: 22,
      backgroundColor: surface.surface_primary_lighter,
    },
    icon: { width: 18, height: 18, tintColor: text.action },
    label: { ...typography.content_bold, flexShrink: 1, color: text.action },
  });
