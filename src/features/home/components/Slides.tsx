import { useEffect, useRef } from 'react';
import {
  ScrollView,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type ScrollViewInstance,
} from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { fastly } from '@/base/helpers/imageAddress';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { hasTags } from '@/components/html/paragraphs';
import { RenderHTML } from '@/components/html/RenderHTML';
import { Graphic } from '@/components/images/Graphic';
import { textAlignStart } from '@/platform/layoutDirection';
import type { usePages } from '../logic/usePages';

/** A slide from the content service. Older pages use `file`, `link` and `caption` for its picture and texts. */
export interface Slide {
  screenImage?: string;
  file?: string;
  title?: string;
  link?: string;
  description?: string;
  caption?: string;
}

const hasList = (text: string) => /<li\b/i.test(text);

function Description({ text }: { text: string }) {
  const styles = SlidesStyles(useTokenizedTheme());
  if (!hasTags(text)) return <Text style={styles.description}>{preventLineBreaks(text)}</Text>;
  return <RenderHTML text={text} textStyle={[styles.description, hasList(text) && styles.list]} />;
}

interface Props {
  slides: readonly Slide[];
  pages: ReturnType<typeof usePages>;
}

/** The pictures and the texts move together. The dots between them don't move. */
export function Slides({ slides, pages }: Props) {
  const styles = SlidesStyles(useTokenizedTheme());
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const page = { width: pages.width };
  const scroll = useRef<ScrollViewInstance>(null);
  // Each slide begins at its top, even if the last one was scrolled down.
  useEffect(() => scroll.current?.scrollTo({ y: 0 }), [pages.page]);
  const getVisibilityProps = (index: number) => ({
    'aria-hidden': index !== pages.page,
    importantForAccessibility: index === pages.page ? ('auto' as const) : ('no-hide-descendants' as const),
  });
  return (
    <ScrollView
      ref={scroll}
      contentContainerStyle={styles.scrollContent}
      {...renderAutomationIDs(ZekoAutomationIds.ZEKO_ONBOARDING.INTRO_SLIDER)}
    >
      <GestureDetector gesture={pages.swipe} touchAction="pan-y">
        <View style={styles.content}>
          <Animated.View pointerEvents="none" style={[styles.row, pages.rowStyle]}>
            {slides.map(({ screenImage, file }, index) => (
              <View key={index} style={[styles.page, page]}>
                <Graphic
                  source={fastly(screenImage ?? file, { height: 300 })}
                  // The picture is smaller on the smallest phones, where the text wouldn't fit otherwise.
                  style={{ width: '95%', height: Math.min(height * 0.4, height - top - bottom - 384) }}
                />
              </View>
            ))}
          </Animated.View>
          <View style={styles.dots}>
            {slides.map((_, index) => (
              <Animated.View key={index} style={[styles.dot, index === pages.page && styles.currentDot]} />
            ))}
          </View>
          <Animated.View style={[styles.row, pages.rowStyle]}>
            {slides.map(({ title, link, description, caption }, index) => (
              <View key={index} style={[styles.page, styles.texts, page]} {...getVisibilityProps(index)}>
                <Text accessibilityRole="header" style={styles.title}>
                  {preventLineBreaks(title ?? link)}
                </Text>
                <Description text={description ?? caption ?? ''} />
              </View>
            ))}
          </Animated.View>
        </View>
      </GestureDetector>
    </ScrollView>
  );
}

/** The fonts of this theme have the letters of both languages. */
const SlidesStyles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    scrollContent: { flexGrow: 1 },
    content: { flex: 1, paddingVertical: 24 },
    row: { flexDirection: 'row' },
    page: { alignItems: 'center' },
    dots: { flexDirection: 'row', justifyContent: 'center', gap: 5, marginVertical: 20 },
    dot: {
      width: 5,
      height: 5,
      borderRadius: 3,
      backgroundColor: border.border_default,
      transitionProperty: 'width',
      transitionDuration: 250,
    } as object,
    currentDot: { width: 15, backgroundColor: surface.surface_primary },
    texts: { paddingHorizontal: 32, gap: 16 },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    description: { ...typography.subhead_regular, color: text.text_body, textAlign: 'center' },
    list: { lineHeight: 24, textAlign: textAlignStart as 'left' },
  });
