/*
 * Draws one medical record as a card: a band with the start date and time, a row with the logo and
 * name of the service, the text of the record and a link to its attachment. The exported component
 * only wraps `Card` to give it a key, and `Card` does the work. Whether the box is checked is the
 * card's own state, read from the caller's selection on mount and changed by presses after that. A
 * press that alters the selection hands the caller a new array, so the caller must store it and
 * pass it back.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DATE_FORMATTER, TIME_FORMAT } from '@/base/constants/app';
import { formatDate } from '@/base/helpers/datesLibrary';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { Press } from '../buttons/Press';
import { CustomSvgUri } from '../images/CustomSvgUri';
import { Graphic } from '../images/Graphic';
import { legacyTextStyle } from './legacyTextStyle';

/** An entry of the list of medical records: a visit or service. */
export interface RecordEntry {
  resource: {
    /**
     * Identifies the record in three places: as the React key, in the lookup in the selection, and
     * as the `encounterId` of the attachment.
     */
    id: string;
    /** The first entry has the name of the service, the URL of its logo, and a text. */
    type?: { text?: string; coding?: { code?: string; display?: string }[] }[];
    /**
     * Without a start, or with an empty one, the band shows neither date, dot nor time.
     */
    period?: { start?: string };
  };
}

interface Props {
  item: RecordEntry;
  /** Shows a checkbox instead of the arrow. */
  isSelectRecord?: boolean;
  isPersonal?: boolean;
  /**
   * `title` is the name of the service, or an empty string if the record has none.
   */
  onAttachmentClick: (query: { _query: 'userRecord'; encounterId: string }, title: string) => void;
  /**
   * Read on mount to set the checkbox, and again at each press to work out the new selection.
   */
  selectedRecords?: RecordEntry[];
  setSelectedRecords?: (records: RecordEntry[]) => void;
}

/** The card of one medical record. The key resets the checkbox if a list reuses the card for another record. */
export const MyRecordPersonalCard = (props: Props) => <Card key={props.item.resource.id} {...props} />;

function Card({ item, isSelectRecord = false, isPersonal = false, ...rest }: Props) {
  const t = useText();
  const styles = MyRecordCardStyles(legacyTheme);
  const { id, type, period } = item.resource;
  // Compares ids, not objects, so a record that was loaded again still counts as the same one.
  const isThis = (record: RecordEntry) => record.resource.id === id;
  // The function runs only on mount. If the caller changes the selection later, the checkbox keeps
  // its state.
  const [isSelected, setIsSelected] = useState(() => rest.selectedRecords?.some(isThis) ?? false);

  // `isSelected` is the value before the press throughout this function, because `setIsSelected`
  // takes effect at the next render. The box flips at every press, but the caller is told only if
  // the list has to change.
  const toggle = () => {
    const selectedRecords = rest.selectedRecords ?? [];
    const isInList = selectedRecords.some(isThis);
    setIsSelected(!isSelected);
    // With records 1 and 7 selected, unchecking 7 passes on a list with 1 alone. If the caller has
    // dropped 7 in the meantime, there is nothing to remove and no call.
    if (isSelected && isInList) rest.setSelectedRecords?.(selectedRecords.filter(record => !isThis(record)));
    // Adds the record at the end of a copy, so the caller's array isn't mutated and React sees a
    // new reference. The check of the list prevents duplicates.
    if (!isSelected && !isInList) rest.setSelectedRecords?.([...selectedRecords, item]);
  };

  // The defaults cover a record without `type`, with an empty list, or without `text` or `coding`;
  // the card then shows empty texts instead of failing.
  const { text = '', coding = [] } = type?.[0] ?? {};
  // The name is the `code` of the first coding, but the logo is the `display` of the second, so
  // the order of the codings matters.
  const name = coding[0]?.code ?? '';
  const logo = coding[1]?.display ?? '';
  const start = period?.start;
  return (
    <View style={[styles.card, isSelected && styles.selectedCard]}>
      <View style={styles.band}>
        {!!start && (
          <View style={styles.time}>
            <Text style={styles.date}>{formatDate(start, DATE_FORMATTER.ddmmmmyyyy)}</Text>
            <Graphic source={CommonImages.BLACK_DOT} style={styles.dot} />
            <Text style={styles.date}>{formatDate(start, TIME_FORMAT)}</Text>
          </View>
        )}
        {isPersonal && (
          <View style={styles.personal}>
            <Graphic source={CommonImages.RECTANGLE_START} style={styles.bar} />
            <Text style={styles.personalText}>{t('MyRecords.txtPersonal')}</Text>
          </View>
        )}
      </View>
      <View style={styles.service}>
        {logo.includes('svg') ? (
          <CustomSvgUri uri={logo} width={48} height={48} style={styles.logo} />
        ) : (
          <Graphic source={logo} resizeMode="cover" style={styles.logo} />
        )}
        <Text style={styles.name}>{name}</Text>
        {isSelectRecord ? (
          <Press
            onPress={toggle}
            accessibilityRole="checkbox"
            aria-checked={isSelected}
            accessibilityLabel={name || text}
          >
            <Graphic
              source={isSelected ? CommonImages.CHECKBOX_BLUE : PharmacyImages.UNCHECK_CHECKBOX}
              style={styles.mark}
            />
          </Press>
        ) : (
          <Graphic source={CommonImages.IC_RIGHT_INDICATOR} style={[styles.mark, isRTL() && styles.turned]} />
        )}
      </View>
      <View style={styles.divider} />
      <Text style={styles.text}>{text}</Text>
      <Press
        onPress={() => rest.onAttachmentClick({ _query: 'userRecord', encounterId: id }, name)}
        pressedOpacity={0.5}
        style={styles.attachment}
      >
        <Graphic
          source={CommonImages.ICON_ATTACHMENT}
          style={[styles.clip, isSelectRecord && styles.selectClip]}
        />
        <Text style={[styles.attachmentText, isSelectRecord && styles.selectAttachmentText]}>
          {`1 ${t('MyRecords.txtSignleAttached')}`}
        </Text>
      </Press>
    </View>
  );
}

/**
 * The band has a radius of 7, the card's 8 less its border of 1, so that it fits inside the
 * rounded border. `turned` mirrors the arrow for languages that are read from the right. The
 * `select…` styles hold only a colour, and must come after their base style in the array to
 * replace its colour.
 */
const MyRecordCardStyles = (theme: LegacyTheme) => {
  const { colors } = theme;
  return StyleSheet.create({
    card: { borderWidth: 1, borderRadius: 8, borderColor: colors.borderColor, backgroundColor: colors.card },
    selectedCard: { borderColor: colors.darkBlue },
    band: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      alignContent: 'center',
      justifyContent: 'space-between',
      minHeight: 40,
      paddingVertical: 4,
      paddingHorizontal: 16,
      borderTopStartRadius: 7,
      borderTopEndRadius: 7,
      backgroundColor: colors.tertiaryBackground,
    },
    time: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
    date: legacyTextStyle(theme, 'semiBold', 14, colors.tangaroa),
    dot: { width: 4, height: 4 },
    personal: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    bar: { width: 4, height: 16 },
    personalText: { ...legacyTextStyle(theme, 'semiBold', 14, colors.tangaroa), flexShrink: 1 },
    service: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 82, padding: 16 },
    logo: { width: 48, height: 48, borderRadius: 8, overflow: 'hidden' },
    name: { ...legacyTextStyle(theme, 'semiBold', 17, colors.tangaroa), flex: 1 },
    mark: { width: 24, height: 24 },
    turned: { transform: [{ scaleX: -1 }] },
    divider: { height: 1, marginHorizontal: 16, backgroundColor: colors.lineDivider },
    text: { ...legacyTextStyle(theme, 'semiBold', 15, colors.tangaroa), marginTop: 12, marginHorizontal: 16 },
    attachment: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'flex-start',
      gap: 8,
      marginVertical: 12,
      marginHorizontal: 16,
    },
    clip: { width: 16, height: 16, tintColor: colors.inputPlaceholderColor },
    selectClip: { tintColor: colors.darkBlue },
    attachmentText: {
      ...legacyTextStyle(theme, 'semiBold', 14, colors.inputPlaceholderColor),
      flexShrink: 1,
    },
    selectAttachmentText: { color: colors.darkBlue },
  });
};
