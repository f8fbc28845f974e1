/*
 * Shows the people who come to a visit, and depends on whether the list exists and whether the
 * visit is over. Without a list, an upcoming visit gets a neutral placeholder row and a past one
 * gets nothing. With a list there is one row for each person, followed by a note unless the visit
 * is over.
 */
import UserRound from 'lucide-react-native/icons/user-round';
import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import type { ServiceProvider } from '../data/bookingRecord';

/**
 * Created once for the module and used both for the unknown person and for people without a photo.
 */
const placeholder = lineIcon(UserRound);

interface Props {
  /**
   * Undefined means not known yet; an empty list counts as known.
   */
  people?: readonly ServiceProvider[];
  /** The visit is over. */
  isOver?: boolean;
}

/** The people who come to a visit, as soon as they are known. */
export function Providers({ people, isOver }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // An empty list passes this check and, before the visit is over, leaves just the note.
  if (!people)
    return isOver ? null : (
      <View style={styles.person}>
        <Graphic source={placeholder} style={[styles.picture, styles.nobody]} />
        <Text style={styles.about}>{t('OrderConfirmation.nurse')}</Text>
      </View>
    );
  // Missing facts are filtered out before joining, so no separator is left over: "Nurse", no
  // gender and no vaccination give "Nurse".
  return (
    <View style={styles.people}>
      {people.map(({ id, name, photo, profession, gender, vaccinationStatus }, index) => (
        <View key={id ?? index} accessible style={styles.person}>
          <Graphic
            source={photo ? fastly(photo, { height: 80 }) : placeholder}
            resizeMode="cover"
            style={[styles.picture, !photo && styles.nobody]}
          />
          <View style={styles.texts}>
            <Text style={styles.name}>{name}</Text>
            <Text style={styles.about}>
              {[profession, gender, vaccinationStatus && t('AppointmentDetails.vaccinationStatus')]
                .filter(Boolean)
                .join(' · ')}
            </Text>
          </View>
        </View>
      ))}
      {!isOver && (
        <Text style={styles.note}>
          <Text style={styles.strong}>{t('OrderConfirmation.note')}</Text>
          {t('OrderConfirmation.noteMsg')}
        </Text>
      )}
    </View>
  );
}

/**
 * `nobody` is kept off photos because a tint colours every opaque pixel.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    people: { gap: 12 },
    person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    picture: { width: 40, height: 40, borderRadius: 20 },
    nobody: { tintColor: text.action },
    texts: { flex: 1 },
    name: { ...typography.content_bold, color: text.text_heading },
    about: { ...typography.content_regular, flexShrink: 1, color: text.text_body },
    note: { ...typography.footer_medium, color: text.text_body },
    strong: { ...typography.footer_bold },
  });
