/*
 * Lists the readings of one kind with value, band, date and origin, and lets the user delete those
 * entered by hand. The route's `kind` selects the definition from `vitalOf`, which decides how
 * readings are picked, formatted and deleted. The edit button switches on a delete button in the
 * rows. After a successful deletion the page leaves this mode and tells the rest of the app about
 * the change through the emitters.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { dateFormatToDMYYYY, dateFormatToDMYYYYhhmmA } from '@/base/helpers/dates';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { patientInUse } from '@/base/store/patient';
import { getLocalizedText, useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { LeftToRight } from '@/components/fields/LeftToRight';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Graphic } from '@/components/images/Graphic';
import { ReadBody } from '@/components/screen/ReadBody';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { failureToast, successToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { ask } from '@/server/network/wrapper';
import { deleteHPEntry, type Reading } from '../../data/readings';
import { bandOf } from '../../logic/bandsShown';
import { emitAction, emitBanner, emitFeed } from '../../logic/changes';
import { useAllReadings } from '../logic/useAllReadings';
import { useBands } from '../logic/useBands';
import { vitalOf } from '../logic/vitals';

/** All readings of a kind, the latest first. What somebody has entered can be taken away. */
export function ReadingHistory({ route: { params } }: ScreenProps<'ReadingHistory'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const userId = useSelector(patientInUse);
  const vital = vitalOf(params.kind);
  const read = useAllReadings();
  // Kinds without input fields, such as lipids, get no edit button in the header, so this stays
  // false for them.
  const [isEditing, setIsEditing] = useState(false);
  // The hook returns a lookup function, which is called right away for this kind. The result may
  // be missing, and the rows then show a neutral bar and no band text.
  const bands = useBands()(params.kind);

  // One action serves all rows, so while a deletion is running the delete buttons of every row are
  // disabled, not just the one that was pressed.
  const strike = useAct(async (reading: Reading) => {
    try {
      // The entry contains just this one reading, for the patient who is active at the time. The
      // cast to `never` switches off the type check of `params`, so the compiler won't notice if
      // their structure changes.
      await ask(deleteHPEntry, { params: { userId, ...vital.membersOf(reading) } as never });
    } catch (error) {
      // Ends here after a failure: the page stays in editing mode, so the user can try again, and
      // nobody is told of a change.
      return failureToast(error);
    }
    const message = getLocalizedText(vital.title);
    successToast(getLocalizedText('HealthProfile.deleted', { message }));
    setIsEditing(false);
    // These run only once the server has accepted the deletion. Emitted earlier, they could make
    // listeners read data that still contains the reading.
    emitAction();
    emitBanner();
    emitFeed();
  });

  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          theme={useCustomTheme()}
          headerTitle={t(vital.title)}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
          rightImage1={vital.fields.length > 0 && (isEditing ? CommonImages.CLOSE : ProfileImages.EDIT_ICON)}
          rightImage1Label={t(isEditing ? 'HealthProfile.done' : 'HealthProfile.edit')}
          rightImage1OnClick={() => setIsEditing(!isEditing)}
        />
      }
    >
      <ReadBody
        read={read}
        isEmpty={all => !vital.listOf(all).length}
        empty={<Text style={styles.note}>{t('HealthProfile.noReadings')}</Text>}
      >
        {all => (
          <SensitiveView style={styles.whole}>
            {isEditing && <Text style={styles.note}>{t('HealthProfile.ownOnly')}</Text>}
            <FlatList
              data={vital.listOf(all)}
              keyExtractor={({ timestamp }, index) => `${timestamp} ${index}`}
              renderItem={({ item }) => {
                // The band comes from the status stored with the reading; it isn't worked out
                // again from the value.
                const band = bands && bandOf(bands, item.status);
                // The clock time appears only where the user chooses it, as for blood pressure.
                // For HbA1c, whose `time` is 'none', the row shows the date alone.
                const date = (vital.time === 'chosen' ? dateFormatToDMYYYYhhmmA : dateFormatToDMYYYY)(
                  item.timestamp,
                );
                // Also used in the accessibility label of the delete button, together with the
                // date, so that a screen reader can tell the rows apart.
                const value = `${vital.valueOf(item)} ${t(vital.unit)}`;
                // A reading with a `syncStatus` is labelled as coming from a laboratory and has no
                // delete button, even in editing mode.
                return (
                  <View style={styles.row}>
                    <View style={[styles.bar, !!band?.color && { backgroundColor: band.color }]} />
                    <View style={styles.texts}>
                      <LeftToRight>
                        <Text style={styles.value}>{value}</Text>
                      </LeftToRight>
                      {band && <Text style={[styles.small, { color: band.color }]}>{band.text}</Text>}
                    </View>
                    <View>
                      <Text style={styles.small}>{date}</Text>
                      <Text style={styles.small}>
                        {t(item.syncStatus ? 'HealthProfile.labSync' : 'HealthProfile.manualSync')}
                      </Text>
                    </View>
                    {isEditing && !item.syncStatus && (
                      <Press
                        onPress={() => void strike.run(item)}
                        disabled={strike.isActing}
                        accessibilityLabel={`${t('HealthProfile.removeRow')}: ${value}, ${date}`}
                        heldOpacity={0.6}
                        style={styles.delete}
                      >
                        <Graphic source={ProfileImages.IC_DELETE} style={styles.icon} />
                      </Press>
                    )}
                  </View>
                );
              }}
            />
          </SensitiveView>
        )}
      </ReadBody>
    </Screen>
  );
}

/**
 * Depends on the theme, so the component calls it with the current one at each render. The bar's
 * default colour here is overridden in a row whose band has a colour.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { flex: 1 },
    note: { ...typography.content_regular, padding: 16, color: text.text_body },
    row: {
      minHeight: 72,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingVertical: 12,
      paddingHorizontal: 16,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    bar: { width: 4, height: 36, borderRadius: 2, backgroundColor: border.border_default },
    texts: { flex: 1, gap: 2 },
    value: { ...typography.subhead_bold, color: text.text_heading },
    small: { ...typography.footer_medium, color: text.text_body },
    delete: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    icon: { width: 28, height: 28 },
  });
