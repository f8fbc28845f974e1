/*
 * Draws one service or package as a card, either narrow for a row or wide for a list. The card
 * keeps no saved state of its own: the caller passes isSaved and reacts to onChangeSaved. The
 * picture and texts are built once and then put into a pressable or a plain view, depending on
 * onPress. The cart button and the heart are siblings of that part, so they work even if the card
 * itself opens nothing.
 */
import Clock from 'lucide-react-native/icons/clock';
import { StyleSheet, Text, View } from 'react-native';
import { RxAvailableOrNot } from '@/base/helpers/homecareNeeds';
import { fastly } from '@/base/helpers/imageAddress';
import { lineIcon } from '@/base/pictures/picture';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { useToday } from '@/components/booking/useToday';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { useCurrency } from '@/components/money/useCurrency';
import { SaveButton } from '@/features/pharmacy/shared/SaveButton';
import { CartButton } from '../components/CartButton';
import type { HomecareItem } from '../data/services';
import { timeConvert } from '../logic/careSlots';
import { nextTimeText } from '../logic/nextTimeText';
import type { CareAnalyticsContext } from '../logic/useCareCart';

/**
 * Made once for the module, so that the cards share one icon source instead of building it in each
 * render.
 */
const clock = lineIcon(Clock);

interface Props {
  item: HomecareItem;
  /** Without this function the card only shows the service, and opens nothing. */
  onPress?: () => void;
  /**
   * Decides the look of the heart and whether its label offers to save or to unsave. The card
   * doesn't flip it after a press, so the caller has to pass the new value.
   */
  isSaved: boolean;
  /** Saves the service, or removes it from the saved ones. */
  onChangeSaved: () => void;
  /** Where the service is shown, for analytics. */
  analyticsContext: CareAnalyticsContext;
  /** Uses the whole width, with the picture beside the text. */
  isWide?: boolean;
}

/** The card of a service or package at home: how long it takes, the next free time, and the price. */
export function ServiceCartItem({ item, onPress, isSaved, onChangeSaved, analyticsContext, isWide }: Props) {
  const t = useText();
  const currency = useCurrency();
  const today = useToday();
  const styles = Styles(useTokenizedTheme());
  // The name may be missing or empty. Then the title stands in for it, both in the visible text
  // and in the label of the heart, so the two must be changed together.
  const { name, title, dataType, photos, serviceTime, price } = item;
  // A sales price of 0 counts as none, because || skips it. With a sales price of 120 and an
  // original price of 150, the card shows 120 and passes 150 as the previous amount. With just the
  // original 150, it shows 150 and no previous amount. If both are missing or 0, the whole price
  // block is left out.
  const amount = price?.salesPrice || price?.originalPrice;
  const content = (
    <>
      <Graphic
        source={fastly(photos?.[0]?.url, { height: 500 })}
        resizeMode="cover"
        style={[styles.picture, isWide && styles.widePicture]}
      />
      <View style={[styles.texts, isWide && styles.wideTexts]}>
        <Text numberOfLines={2} style={styles.name}>
          {preventLineBreaks(name || title)}
        </Text>
        {dataType?.toLowerCase() === 'packages' && (
          <Text style={styles.fact}>{t('ServiceAndPackage.packageTxt')}</Text>
        )}
        {RxAvailableOrNot(item) && <Text style={styles.fact}>{t('ServiceAndPackage.rxRequied')}</Text>}
        {!!serviceTime && (
          <View style={styles.time}>
            <Graphic source={clock} style={styles.clock} />
            <Text style={styles.fact}>{timeConvert(serviceTime)}</Text>
          </View>
        )}
        <Text style={styles.next}>{nextTimeText(item, today)}</Text>
        {!!amount && (
          <View>
            <Text style={styles.fact}>{t('ServicePage.from')}</Text>
            <Price
              amount={amount}
              previousAmount={price?.salesPrice ? price.originalPrice : undefined}
              currency={currency}
            />
          </View>
        )}
      </View>
    </>
  );
  // The row direction belongs to the inner part and not to the card. On the card itself, it would
  // also put the cart button beside the texts instead of below them.
  const layout = isWide && styles.lying;
  // The heart comes last and is positioned absolutely, so it lies over the corner of the content
  // without taking space. Because it is outside the pressable, pressing it doesn't open the
  // service.
  return (
    <View style={[styles.card, isWide && styles.wide]}>
      {onPress ? (
        <Press onPress={onPress} pressedOpacity={0.6} style={layout}>
          {content}
        </Press>
      ) : (
        <View style={layout}>{content}</View>
      )}
      <CartButton item={item} analyticsContext={analyticsContext} />
      <View style={styles.heart}>
        <SaveButton
          label={t(isSaved ? 'ProductCard.unsave' : 'ProductCard.save', { name: name || title })}
          isSaved={isSaved}
          onPress={onChangeSaved}
        />
      </View>
    </View>
  );
}

/**
 * The wide styles stand second in their style arrays, where later values win: the picture goes
 * from full width and a height of 120 to 96 by 96. On a narrow card the second entry is false or
 * undefined, which React Native ignores. The hidden overflow clips the picture and the heart to
 * the round corners.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      width: 200,
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    wide: { width: 'auto' },
    lying: { flexDirection: 'row', padding: 12 },
    picture: { width: '100%', height: 120 },
    widePicture: { width: 96, height: 96, borderRadius: 8 },
    texts: { gap: 4, padding: 12 },
    // Leaves room for the heart.
    wideTexts: { flex: 1, paddingVertical: 0, paddingEnd: 32 },
    heart: {
      position: 'absolute',
      top: 0,
      end: 0,
      borderBottomStartRadius: 12,
      backgroundColor: surface.surface_card,
    },
    name: { ...typography.subhead_bold, color: text.text_heading },
    fact: { ...typography.footer_medium, color: text.text_body },
    time: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    clock: { width: 14, height: 14, tintColor: text.text_body },
    next: { ...typography.footer_bold, color: text.text_body },
  });
