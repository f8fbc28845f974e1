/*
 * Shows one hospital profile with its initials, gender and birth date, and lets the user select
 * it. The selection lives in the shared `linking` object: a press toggles the id there, and the
 * card then renders with a highlighted border and a field for the relationship. Whether it looks
 * like a checkbox, a radio button or plain text also depends on `linking`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { DATE_FORMATTER } from '@/base/constants/app';
import { capitalizeFirstLetter, capitalizeName } from '@/base/helpers/capitals';
import { formatDate } from '@/base/helpers/datesLibrary';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { NameInitialsProfile } from '@/components/headers/NameInitialsProfile';
import { Graphic } from '@/components/images/Graphic';
import type { HospitalProfile } from '@/features/person/data/profiles';
import type { Linking } from '../logic/useLinking';
import { RelationshipField } from './RelationshipField';

/**
 * Same shape as `radios`, so the card can pick one set and then index it by selection alone.
 */
const boxes = { on: CommonImages.CHECKBOX_BLUE, off: PharmacyImages.UNCHECK_CHECKBOX };
const radios = { on: CommonImages.RADIO_SELECT, off: CommonImages.RADIO_UNSELECT };
/**
 * `Partial` makes a lookup possibly undefined, so the compiler insists on a fallback for other
 * values.
 */
const genders: Partial<Record<string, TextKey>> = { male: 'LoginFlow.male', female: 'LoginFlow.female' };

/** A person in the hospital's records. Only the first name is shown, until the person is linked to the family. */
export function ProfileCard({ person, linking }: { person: HospitalProfile; linking: Linking }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // This id identifies the person in each call to `linking`.
  const { hisSystemId: id, dateOfBirth } = person;
  const isSelected = linking.isSelected(id);
  // Records may differ in case, and the keys of `genders` are in lower case. "Male" becomes
  // "male", and a missing gender an empty text.
  const gender = person.gender?.toLowerCase() ?? '';
  const genderText = genders[gender];
  const icons = linking.canLinkSeveral ? boxes : radios;
  // A known gender is translated, and another is shown as recorded: "OTHER" becomes "other", has
  // no text key and appears as "Other". Without a birth date, `filter(Boolean)` below leaves out
  // the second entry and the dot.
  const details = [
    genderText ? t(genderText) : capitalizeFirstLetter(gender),
    dateOfBirth && formatDate(dateOfBirth, DATE_FORMATTER.ddmmmmyyyy),
  ];
  // Kept apart because both the plain and the pressable version of the card contain it.
  const personDetails = (
    <>
      <NameInitialsProfile nameInitials={person.nameInitials} />
      <View style={styles.texts}>
        <Text style={styles.name}>{capitalizeName(person.firstName)}</Text>
        <Text style={styles.details}>{details.filter(Boolean).join(' · ')}</Text>
      </View>
    </>
  );
  // A single profile offers no choice, so it has no `Press` and no mark. With several, the role
  // and the icon tell whether more than one can be linked. The relationship is asked only for a
  // selected person, and its placeholder says it is optional where just one can be chosen.
  return (
    <View style={[styles.card, isSelected && styles.chosen]}>
      {linking.isSingle ? (
        <View style={styles.person}>{personDetails}</View>
      ) : (
        <Press
          accessibilityRole={linking.canLinkSeveral ? 'checkbox' : 'radio'}
          aria-checked={isSelected}
          onPress={() => linking.toggle(id)}
          pressedOpacity={0.7}
          style={styles.person}
        >
          <Graphic source={isSelected ? icons.on : icons.off} style={styles.mark} />
          {personDetails}
        </Press>
      )}
      {isSelected && (
        <RelationshipField
          placeholder={
            t('CompleteProfile.Relationship') +
            (linking.canLinkSeveral ? '' : ` ${t('AddInsurance.Optional')}`)
          }
          gender={gender === 'male' ? 'male' : 'female'}
          selected={linking.getRelationship(id)}
          error={linking.relationshipError(id)}
          onChoose={relationship => linking.setRelationship(id, relationship)}
        />
      )}
    </View>
  );
}

/**
 * `chosen` follows `card` in the style array above, so its border colour replaces the default one.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 12, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    chosen: { borderColor: border.border_information },
    person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    mark: { width: 24, height: 24 },
    texts: { flex: 1, gap: 2 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    details: { ...typography.content_regular, color: text.text_body },
  });
