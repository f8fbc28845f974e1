import Plus from 'lucide-react-native/icons/plus';
import { useState, type ReactElement, type ReactNode } from 'react';
import { FlatList, RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { CommonImages } from '@/base/pictures/commonImages';
import { lineIcon, type Picture } from '@/base/pictures/picture';
import { isGuestUserSelector } from '@/base/store/slices/session';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { HelpPopup } from '@/components/headers/HelpPopup';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SignInButton } from '@/features/person/shared/SignInButton';
import type { ApiError } from '@/server/network/send';
import { leaveCards } from '../logic/leaveCards';
import type { OpenedFrom } from '../params';

const AddIcon = lineIcon(Plus);

interface CardList<Card> {
  cards: readonly Card[];
  /** What the service says when there are none. */
  header?: string;
  message?: string;
}

interface Props<Card> {
  title: string;
  openedFrom?: OpenedFrom;
  picture: Picture;
  /** What stands here for a guest, and the page that the sign-in leads back to. */
  guest: { title: string; description: string; page: string; referrerPage: string };
  read: { data?: CardList<Card>; error?: ApiError; isLoading: boolean; refetch: () => void };
  addTitle: string;
  isAdding?: boolean;
  onAdd: () => void;
  /** Of the pictures that lead to a new card and to help, for test tools. */
  ids?: { add: string; help: string };
  /** Above the cards. */
  intro?: ReactNode;
  keyOf: (card: Card, index: number) => string;
  draw: (card: Card) => ReactElement;
  /** Below the cards, also where there are none. */
  children?: ReactNode;
}

/** A page of somebody's cards, with the way to add one. */
export function CardPage<Card>({ read, guest, intro, ...given }: Props<Card>) {
  const t = useText();
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const isGuest = useSelector(isGuestUserSelector()) === true;
  const hasCards = !isGuest && !!read.data?.cards.length;
  const add = () => !given.isAdding && given.onAdd();
  const [action, act] = hasCards
    ? [given.addTitle, add]
    : [t('BookingConfirmation.headerRightBtn'), () => setIsHelpOpen(true)];
  const placeholder = (title?: string, description?: string, button?: ReactNode) => (
    <PlaceholderView
      image={given.picture}
      title={title}
      description={description}
      descriptionStyle={styles.description}
      enableButton={!button}
      buttonTitle={given.addTitle}
      onPressButton={add}
    >
      {button}
    </PlaceholderView>
  );
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={given.title}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={() => leaveCards(given.openedFrom)}
          rightImage1={hasCards ? AddIcon : CommonImages.NEW_HELP_ICON}
          rightImage1OnClick={act}
          rightImageAutomation={given.ids?.[hasCards ? 'add' : 'help']}
          rightText={action}
          rightTextOnClick={act}
        />
      }
    >
      {isGuest ? (
        placeholder(
          guest.title,
          guest.description,
          <SignInButton referrerPage={guest.referrerPage} page={guest.page} />,
        )
      ) : (
        <>
          {intro && <View style={styles.intro}>{intro}</View>}
          <QueryBody
            query={read}
            isEmpty={({ cards }) => !cards.length}
            empty={
              <ScrollView contentContainerStyle={styles.empty}>
                {placeholder(read.data?.header || t('MyCards.none'), read.data?.message)}
                {given.children}
              </ScrollView>
            }
          >
            {({ cards }) => (
              <FlatList
                data={cards}
                keyExtractor={given.keyOf}
                renderItem={({ item }) => given.draw(item)}
                contentContainerStyle={styles.cards}
                refreshControl={<RefreshControl refreshing={read.isLoading} onRefresh={read.refetch} />}
                ListFooterComponent={<>{given.children}</>}
                ListFooterComponentStyle={styles.end}
              />
            )}
          </QueryBody>
        </>
      )}
      <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  intro: { padding: 16, paddingBottom: 0, gap: 16 },
  cards: { gap: 12, padding: 16 },
  end: { marginTop: 12 },
  empty: { flexGrow: 1, paddingBottom: 16 },
  description: { width: '85%' },
});
