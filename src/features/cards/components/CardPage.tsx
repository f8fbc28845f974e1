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
import type { CardPageSource } from '../params';

const AddIcon = lineIcon(Plus);

interface CardList<Card> {
  cards: readonly Card[];
  /** The texts of the service if there are no cards. */
  header?: string;
  message?: string;
}

interface Props<Card> {
  title: string;
  openedFrom?: CardPageSource;
  picture: Picture;
  /** The texts for guests, and the page that opens after the sign-in. */
  guest: { title: string; description: string; page: string; referrerPage: string };
  query: { data?: CardList<Card>; error?: ApiError; isFetching: boolean; refetch: () => void };
  addTitle: string;
  isAdding?: boolean;
  onAdd: () => void;
  /** The automation ids of the icons for adding a card and for help. */
  ids?: { add: string; help: string };
  /** Shown above the cards. */
  intro?: ReactNode;
  getKey: (card: Card, index: number) => string;
  renderCard: (card: Card) => ReactElement;
  /** Shown below the cards, and also if there are none. */
  children?: ReactNode;
}

/** A page with a list of cards and a button that adds one. */
export function CardPage<Card>({ query, guest, intro, ...rest }: Props<Card>) {
  const t = useText();
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const isGuest = useSelector(isGuestUserSelector()) === true;
  const hasCards = !isGuest && !!query.data?.cards.length;
  const add = () => !rest.isAdding && rest.onAdd();
  const [actionTitle, runAction] = hasCards
    ? [rest.addTitle, add]
    : [t('BookingConfirmation.headerRightBtn'), () => setIsHelpOpen(true)];
  const renderPlaceholder = (title?: string, description?: string, button?: ReactNode) => (
    <PlaceholderView
      image={rest.picture}
      title={title}
      description={description}
      descriptionStyle={styles.description}
      enableButton={!button}
      buttonTitle={rest.addTitle}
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
          headerTitle={rest.title}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={() => leaveCards(rest.openedFrom)}
          rightImage1={hasCards ? AddIcon : CommonImages.NEW_HELP_ICON}
          rightImage1OnClick={runAction}
          rightImageAutomation={rest.ids?.[hasCards ? 'add' : 'help']}
          rightText={actionTitle}
          rightTextOnClick={runAction}
        />
      }
    >
      {isGuest ? (
        renderPlaceholder(
          guest.title,
          guest.description,
          <SignInButton referrerPage={guest.referrerPage} page={guest.page} />,
        )
      ) : (
        <>
          {intro && <View style={styles.intro}>{intro}</View>}
          <QueryBody
            query={query}
            isEmpty={({ cards }) => !cards.length}
            empty={
              <ScrollView contentContainerStyle={styles.empty}>
                {renderPlaceholder(query.data?.header || t('MyCards.none'), query.data?.message)}
                {rest.children}
              </ScrollView>
            }
          >
            {({ cards }) => (
              <FlatList
                data={cards}
                keyExtractor={rest.getKey}
                renderItem={({ item }) => rest.renderCard(item)}
                contentContainerStyle={styles.cards}
                refreshControl={<RefreshControl refreshing={query.isFetching} onRefresh={query.refetch} />}
                ListFooterComponent={<>{rest.children}</>}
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
