import { StyleSheet, Text } from 'react-native';
import { CardRow } from '@/components/carousel/CardRow';
import { Carousel } from '@/components/carousel/Carousel';
import { Press } from '@/components/buttons/Press';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { InFront } from '../InFront';
import { say } from '../samples';
import { Specimen } from '../Specimen';

function Banner({ title, isWide = true }: { title: string; isWide?: boolean }) {
  const { colors, text, typography } = useTokenizedTheme();
  return (
    <Press
      heldOpacity={0.8}
      style={[styles.banner, !isWide && styles.card, { backgroundColor: colors.secondary_50 }]}
    >
      <Text style={[typography.title_bold, { color: text.text_heading }]}>{title}</Text>
    </Press>
  );
}

export default function CarouselPage() {
  const { colors } = useTokenizedTheme();
  const banners = [
    say('Your yearly check-up', 'فحصك السنوي'),
    say('Care at home', 'الرعاية في المنزل'),
    say('Medicines within the hour', 'أدويتك خلال ساعة'),
    say('A doctor at any time', 'طبيب في أي وقت'),
  ];
  return (
    <InFront>
      <Specimen name="Carousel that moves on">
        <Carousel
          label={say('Offers', 'العروض')}
          items={banners}
          renderSlide={title => <Banner title={title} />}
          advanceMs={4000}
        />
      </Specimen>
      <Specimen name="Carousel of cards">
        <Carousel
          label={say('Visits', 'الزيارات')}
          items={banners}
          renderSlide={title => <Banner title={title} isWide={false} />}
          slideWidth={280}
          dotStyle={{ width: 15, height: 3 }}
          activeDotStyle={{ width: 20, backgroundColor: colors.secondary_500 }}
        />
      </Specimen>
      <Specimen name="Carousel of one">
        <Carousel
          items={banners.slice(0, 1)}
          renderSlide={title => <Banner title={title} />}
          advanceMs={4000}
        />
      </Specimen>
      <Specimen name="Row of cards">
        <CardRow
          hasLinks
          data={banners}
          keyExtractor={title => title}
          renderItem={({ item }) => <Banner title={item} isWide={false} />}
        />
      </Specimen>
      <Specimen name="Row of cards that open nothing">
        <CardRow
          hasLinks={false}
          data={banners}
          keyExtractor={title => title}
          renderItem={({ item }) => <Text style={styles.plain}>{item}</Text>}
        />
      </Specimen>
    </InFront>
  );
}

const styles = StyleSheet.create({
  banner: { height: 160, justifyContent: 'flex-end', padding: 16, borderRadius: 8 },
  plain: { width: 200, height: 60 },
  card: { height: 120, marginEnd: 12 },
});
