/*
 * Shows Carousel and CardRow with the same four titles, so that differences come from the props
 * and not from the content. Each title is a plain string that renderSlide or renderItem turns into
 * a Banner or, in the last row, into bare text. The variants cover slides that move on by
 * themselves, narrower cards with their own dots, a single slide, and rows with and without links.
 */
import { StyleSheet, Text } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { CardRow } from '@/components/carousel/CardRow';
import { Carousel } from '@/components/carousel/Carousel';
import { Example } from '../Example';
import { FocusedScreen } from '../FocusedScreen';
import { sampleText } from '../samples';

/**
 * The narrow form is the wide one with styles.card laid over it. Later styles win, so the height
 * drops from 160 to 120 while padding and corners stay. When isWide is true the array holds false,
 * which React Native skips.
 */
function Banner({ title, isWide = true }: { title: string; isWide?: boolean }) {
  const { colors, text, typography } = useTokenizedTheme();
  return (
    <Press
      pressedOpacity={0.8}
      style={[styles.banner, !isWide && styles.card, { backgroundColor: colors.secondary_50 }]}
    >
      <Text style={[typography.title_bold, { color: text.text_heading }]}>{title}</Text>
    </Press>
  );
}

export default function CarouselPage() {
  const { colors } = useTokenizedTheme();
  // The titles must differ from each other, because the rows use the title itself as the key. The
  // single-slide example takes the first one and keeps the autoplay time of 4000 ms.
  const banners = [
    sampleText('Your yearly check-up', 'فحصك السنوي'),
    sampleText('Care at home', 'الرعاية في المنزل'),
    sampleText('Medicines within the hour', 'أدويتك خلال ساعة'),
    sampleText('A doctor at any time', 'طبيب في أي وقت'),
  ];
  return (
    <FocusedScreen>
      <Example name="Carousel that moves on">
        <Carousel
          label={sampleText('Offers', 'العروض')}
          items={banners}
          renderSlide={title => <Banner title={title} />}
          autoplayMs={4000}
        />
      </Example>
      <Example name="Carousel of cards">
        <Carousel
          label={sampleText('Visits', 'الزيارات')}
          items={banners}
          renderSlide={title => <Banner title={title} isWide={false} />}
          slideWidth={280}
          dotStyle={{ width: 15, height: 3 }}
          activeDotStyle={{ width: 20, backgroundColor: colors.secondary_500 }}
        />
      </Example>
      <Example name="Carousel of one">
        <Carousel
          items={banners.slice(0, 1)}
          renderSlide={title => <Banner title={title} />}
          autoplayMs={4000}
        />
      </Example>
      <Example name="Row of cards">
        <CardRow
          hasLinks
          data={banners}
          keyExtractor={title => title}
          renderItem={({ item }) => <Banner title={item} isWide={false} />}
        />
      </Example>
      <Example name="Row of cards that open nothing">
        <CardRow
          hasLinks={false}
          data={banners}
          keyExtractor={title => title}
          renderItem={({ item }) => <Text style={styles.plain}>{item}</Text>}
        />
      </Example>
    </FocusedScreen>
  );
}

/**
 * marginEnd follows the reading direction, so the gap comes after each card in Arabic as well as
 * in English.
 */
const styles = StyleSheet.create({
  banner: { height: 160, justifyContent: 'flex-end', padding: 16, borderRadius: 8 },
  plain: { width: 200, height: 60 },
  card: { height: 120, marginEnd: 12 },
});
