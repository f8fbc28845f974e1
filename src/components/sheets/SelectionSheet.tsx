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
import { FoundCount } from '../search/FoundCount';
import { LiveText } from '../visibility/LiveText';
import { BottomModal, type BottomModalProps } from './BottomModal';
import { findByName, searchText, type Names } from './searchText';
import type { SelectionListProps } from './SelectionRow';

/** Long lists need a library that nobody needs before the first sheet is opened. */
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
  /** What typed words are looked for in. Without it there is no search field. */
  textOf?: (item: Item) => string;
}

export type SheetClosing = Pick<BottomModalProps, 'onClose' | 'onCloseButtonPress' | 'closeIconID'>;

interface Props<Item> extends ContentProps<Item>, SheetClosing {
  visible: boolean;
  /** A sheet with a search field always is: it must not shrink under the words that are typed. */
  isTall?: boolean;
  modalCustomStyle?: StyleProp<ViewStyle>;
}

/** A sheet in which one of many things is chosen, searched for when the list is long. */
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
      modalCustomStyle={[(isTall || content.textOf) && shapes.tall, modalCustomStyle]}
    >
      {/* Drawn afresh at each opening: nothing of an earlier search is left, and the list starts at the choice. */}
      {visible && <Content {...content} />}
    </BottomModal>
  );
}

function Content<Item>({ theme, styles, title, textOf, otherNamesOf, items, ...given }: ContentProps<Item>) {
  const t = useText();
  const [typed, setTyped] = useState('');
  const query = searchText(typed);
  const found = textOf ? findByName(items, typed, { textOf, otherNamesOf }) : items;

  return (
    <View
      style={shapes.content}
      // The browser does this itself. There it would take the focus from the search field too.
      onStartShouldSetResponder={() => Platform.OS !== 'web'}
      onResponderRelease={() => Keyboard.dismiss()}
    >
      {!!title && <OverlayTitle style={[styles.title, given.customTitleStyle]}>{title}</OverlayTitle>}
      {textOf && (
        <InputText
          theme={theme}
          textValue={typed}
          onChangeText={setTyped}
          placeholder={t('LoginFlow.searchPlaceholder')}
          maxLength={50}
          leftButtonVisible
          leftIcon={CommonImages.IC_SEARCH}
          leftIconStyle={styles.searchIcon}
        />
      )}
      <FoundCount count={query ? found.length : undefined} />
      {/* What is found starts at the top again after each letter. */}
      <SelectionList key={query} {...given} items={found} startsAtTop={!!query} />
      {!found.length && <LiveText style={styles.nothingFound}>{t('Sheet.nothingFound')}</LiveText>}
    </View>
  );
}

const shapes = StyleSheet.create({
  tall: { height: '80%' },
  content: { flexShrink: 1, gap: 16, paddingHorizontal: 16 },
});
