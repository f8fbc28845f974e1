import { useState, type ReactNode } from 'react';
import {
  Keyboard,
  Platform,
  StyleSheet,
  View,
  type ImageStyle,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { lazyComponent } from '@/base/navigation/lazyComponent';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import type { AnyTheme } from '@/base/theme/pickStyles';
import { OverlayTitle } from '../dialogs/Overlay';
import { InputText } from '../fields/InputText';
import { QueryBody, type QueryResult } from '../screen/QueryBody';
import { ResultCount } from '../search/ResultCount';
import { LiveText } from '../visibility/LiveText';
import { BottomModal, type BottomModalProps } from './BottomModal';
import { findByName, searchText, type Names } from './searchText';
import type { SelectionListProps } from './SelectionRow';

/** The list needs a large library, which is loaded only when the first sheet opens. */
const SelectionList = lazyComponent(async () => (await import('./SelectionList')).SelectionList) as <Item>(
  props: SelectionListProps<Item>,
) => ReactNode;

interface SelectionSheetStyles {
  title: TextStyle;
  searchIcon: ImageStyle;
  nothingFound: TextStyle;
}

interface ContentProps<Item> extends SelectionListProps<Item>, Partial<Names<Item>> {
  theme?: AnyTheme;
  styles: SelectionSheetStyles;
  title?: string;
  customTitleStyle?: StyleProp<TextStyle>;
  /** Returns the text in which the search looks. Without it there is no search field. */
  textOf?: (item: Item) => string;
  /** Pass this if the items have to be loaded: the sheet then shows the loading and error states, too. */
  query?: QueryResult;
}

export type SheetCloseProps = Pick<BottomModalProps, 'onClose' | 'onCloseButtonPress' | 'closeIconID'>;

interface Props<Item> extends ContentProps<Item>, SheetCloseProps {
  visible: boolean;
  /** A sheet with a search field is always tall, so that it doesn't shrink while the user types. */
  isTall?: boolean;
  modalCustomStyle?: StyleProp<ViewStyle>;
}

/** A sheet in which the user selects one item of a list. Long lists have a search field. */
export function SelectionSheet<Item>({
  visible,
  onClose,
  onCloseButtonPress,
  closeIconID,
  isTall,
  modalCustomStyle,
  ...content
}: Props<Item>) {
  return (
    <BottomModal
      theme={content.theme}
      visible={visible}
      onClose={onClose}
      onCloseButtonPress={onCloseButtonPress}
      closeIconID={closeIconID}
      modalChange={false}
      scrolls={false}
      isKeyboardAvoidingShown
      modalCustomStyle={[(isTall || content.textOf) && layoutStyles.tall, modalCustomStyle]}
    >
      {/* Mounted again for each opening: the last search is gone, and the list opens at the selected item. */}
      {visible && <Content {...content} />}
    </BottomModal>
  );
}

function Content<Item>({ title, query, ...rest }: ContentProps<Item>) {
  return (
    <View
      style={layoutStyles.content}
      // A browser hides the keyboard by itself. Doing it here too would take the focus from the search field.
      onStartShouldSetResponder={() => Platform.OS !== 'web'}
      onResponderRelease={() => Keyboard.dismiss()}
    >
      {!!title && <OverlayTitle style={[rest.styles.title, rest.customTitleStyle]}>{title}</OverlayTitle>}
      {query ? <QueryBody query={query}>{() => <Items {...rest} />}</QueryBody> : <Items {...rest} />}
    </View>
  );
}

function Items<Item>({ theme, styles, textOf, otherNamesOf, items, ...rest }: ContentProps<Item>) {
  const t = useText();
  const [searchInput, setSearchInput] = useState('');
  const query = searchText(searchInput);
  const results = textOf ? findByName(items, searchInput, { textOf, otherNamesOf }) : items;

  return (
    <>
      {textOf && (
        <InputText
          theme={theme}
          textValue={searchInput}
          onChangeText={setSearchInput}
          placeholder={t('LoginFlow.searchPlaceholder')}
          maxLength={50}
          leftButtonVisible
          leftIcon={CommonImages.IC_SEARCH}
          leftIconStyle={styles.searchIcon}
        />
      )}
      <ResultCount count={query ? results.length : undefined} />
      {/* After each letter the results start at the top again. */}
      <SelectionList key={query} {...rest} items={results} startsAtTop={!!query} />
      {!results.length && <LiveText style={styles.nothingFound}>{t('Sheet.nothingFound')}</LiveText>}
    </>
  );
}

const layoutStyles = StyleSheet.create({
  tall: { height: '80%' },
  content: { flexShrink: 1, gap: 16, paddingHorizontal: 16 },
});
