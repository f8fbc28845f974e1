import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { CommonImages } from '@/base/pictures/commonImages';
import { signedInAccount } from '@/base/store/patient';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { TransparentButton } from '@/components/buttons/TransparentButton';
import { Graphic } from '@/components/images/Graphic';
import {
  clearRecentSearch,
  getRecentAndTopTrendingSearch,
  getTopTrendSearch,
  type SearchTerm,
} from '@/features/doctors/data/search';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';

interface Props {
  searchAgain: (item: SearchTerm, index: number, isTrending: boolean) => void;
}

/** UI tests find a title by its text. */
const getTitleId = (title: string) => renderAutomationIDs(removeSpace(title));

/** Shown before the user types: their recent searches, and popular ones. */
export function RecentAndPopularSearches({ searchAgain }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isGuest = !useSelector(signedInAccount).userId;
  const recentQuery = useQuery(isGuest ? null : 'recent', () => sendRequest(getRecentAndTopTrendingSearch));
  const popularQuery = useQuery('trending', () => sendRequest(getTopTrendSearch));
  useOnReturn(recentQuery.refetch);
  // The cleared list is hidden immediately. A list that is read later is shown again.
  const [clearedData, setClearedData] = useState<unknown>();

  const recentTerms = recentQuery.data === clearedData ? [] : (recentQuery.data?.recentSuggestions ?? []);
  const popularTerms = popularQuery.data?.trendingSuggestions ?? [];
  if (!popularTerms.length) return null;

  function clearAll() {
    setClearedData(recentQuery.data);
    sendRequest(clearRecentSearch).catch(() => {});
  }
  return (
    <>
      {recentTerms.length > 0 && (
        <View style={styles.recent}>
          <View style={styles.titleRow}>
            <Text
              accessibilityRole="header"
              style={styles.title}
              {...getTitleId(t('Search.recentlySearched'))}
            >
              {t('Search.recentlySearched')}
            </Text>
            <TransparentButton notRequiredHorizontalSpace text={t('Search.clearAll')} onPress={clearAll} />
          </View>
          <View style={styles.chips}>
            {recentTerms.map((item, index) => (
              <Press
                key={index}
                onPress={() => searchAgain(item, index, false)}
                pressedOpacity={0.6}
                style={styles.chip}
              >
                <Text numberOfLines={1} style={styles.chipText}>
                  {item.searchKeyword}
                </Text>
              </Press>
            ))}
          </View>
        </View>
      )}
      <Text
        accessibilityRole="header"
        style={[styles.title, styles.popular]}
        {...getTitleId(t('Search.trendingSearches'))}
      >
        {t('Search.trendingSearches')}
      </Text>
      {popularTerms.map((item, index) => (
        <Press
          key={index}
          onPress={() => searchAgain(item, index, true)}
          pressedOpacity={0.6}
          style={styles.row}
        >
          <Text style={styles.name}>{item.searchKeyword}</Text>
          <Graphic
            source={CommonImages.IC_RIGHT_INDICATOR}
            style={[styles.arrow, isRTL() && styles.mirrored]}
          />
        </Press>
      ))}
    </>
  );
}

const Styles = ({ border, colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    recent: { gap: 8, padding: 16, borderBottomWidth: 3, borderBottomColor: colors.neutral_200 },
    titleRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
    title: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
    chip: {
      maxWidth: '100%',
      minHeight: 44,
      justifyContent: 'center',
      paddingHorizontal: 16,
      borderRadius: 20,
      backgroundColor: colors.neutral_100,
    },
    chipText: { ...typography.content_semibold, color: text.text_heading },
    popular: { paddingHorizontal: 16, paddingTop: 16, paddingBottom: 4 },
    row: {
      minHeight: 52,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 16,
      marginHorizontal: 16,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    name: { ...typography.subhead_regular, flex: 1, color: text.text_heading },
    arrow: { width: 20, height: 20 },
    mirrored: { transform: [{ scaleX: -1 }] },
  });
