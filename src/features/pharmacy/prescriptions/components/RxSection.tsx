/*
 * Shows the pages of one section as tiles and lets the user add, open, delete and resend them. The
 * tiles come from the draft, whereas `usePages` supplies the actions and the count of unsent
 * files. Chosen files go from the picker to `upload`, and a new tile appears once the draft has
 * the page.
 */
import { useNavigation } from '@react-navigation/native';
import RotateCw from 'lucide-react-native/icons/rotate-cw';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { green } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AddFileTile } from '@/features/documents/shared/AddFileTile';
import { DocumentPicker } from '@/features/documents/shared/DocumentPicker';
import { FileTile } from '@/features/documents/shared/FileTile';
import { useDraft } from '../logic/draft';
import { rxSettings } from '../logic/rxSettings';
import { usePages } from '../logic/usePages';

/**
 * Created once when the module loads, with a fixed green that doesn't follow the theme.
 */
const retryIcon = lineIcon(RotateCw, { color: green._700 });

/**
 * The props are what `usePages` takes, so they can be handed on whole. A change to the hook's
 * parameter also changes what this component requires.
 */
type Props = Parameters<typeof usePages>[0];

/** A section of the upload, such as the pages of the prescription itself, with a button to add pages. */
export function RxSection(props: Props) {
  const { kind, section } = props;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const [isPickerOpen, setIsPickerOpen] = useState(false);
  // While `isBusy` is true, the tiles for adding and resending ignore a press. The promises of the
  // actions aren't awaited here, so their results aren't handled here either.
  const { upload, remove, isBusy, unsent, retry } = usePages(props);
  // `section` has to be an existing index, 0 to 2 for either kind. With another one, this line
  // would throw.
  const { title, pickerTexts } = rxSettings[kind].sections[section]!;
  // The first text names the tile and is the title of the picker; the second is the picker's
  // message.
  const [pickTitle, pickMessage] = pickerTexts;
  const pages = useDraft(kind).pages.filter(page => page.section === section);
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        {t(title)}
      </Text>
      <View style={styles.tiles}>
        {pages.map((page, selectedIndex) => (
          <FileTile
            key={page.id}
            file={{ ...page, title: page.name }}
            index={selectedIndex}
            onOpen={() => navigate('RxDocumentPreview', { kind, section, selectedIndex })}
            onDelete={() => void remove(page.id)}
          />
        ))}
        {unsent > 0 && (
          <AddFileTile
            name={t('uploadRX.sendAgain', { count: unsent })}
            icon={retryIcon}
            onPress={() => !isBusy && void retry()}
          />
        )}
        <AddFileTile name={t(pickTitle)} about={t(title)} onPress={() => !isBusy && setIsPickerOpen(true)} />
      </View>
      <DocumentPicker
        show={isPickerOpen}
        hide={() => setIsPickerOpen(false)}
        onChoose={files => void upload(files)}
        title={t(pickTitle)}
        message={t(pickMessage)}
        purpose={kind}
      />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 8 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    tiles: { flexDirection: 'row', flexWrap: 'wrap', margin: -6 },
  });
