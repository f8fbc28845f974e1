import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { HeaderView } from '@/components/headers/HeaderView';
import type { ContentComponent } from '../logic/components';
import { openContentLink } from '../logic/openContentLink';

interface Props {
  data: ContentComponent;
  /** Opens the complete list, if the editor hasn't given a link to it. */
  onViewAll?: () => void;
  /** Parameters for the screen that the editor's link opens. */
  navigationParams?: Record<string, unknown>;
  /** Called when the user presses "View all". */
  reportViewAll?: () => void;
  children: ReactNode;
}

/** The background and title of a block. A block without a background colour has a line below it. */
export function BlockFrame({ data, onViewAll, navigationParams, reportViewAll, children }: Props) {
  const { backgroundColor, title, subTitle, textColor, viewAll, room } = data;
  const styles = Styles(useTokenizedTheme());

  function openAll(link?: string) {
    reportViewAll?.();
    if (link) openContentLink(link, undefined, navigationParams);
    else onViewAll?.();
  }
  return (
    <View style={[styles.block, backgroundColor ? { backgroundColor } : styles.plain, room]}>
      {!!(title || subTitle) && (
        <View style={styles.heading}>
          <HeaderView
            title={title}
            secondaryTitle={data.secondaryTitle}
            textColor={textColor}
            viewAll={viewAll?.showViewAllLink && Boolean(viewAll.mobileLink || onViewAll)}
            viewAllTextColor={viewAll?.textColor}
            viewAllMobileLink={viewAll?.mobileLink}
            onPressViewAll={openAll}
            viewAllAutomationID={HomecareAutomationIds.HC_HOMEPAGE.VIEW_ALL}
          />
          {!!subTitle && (
            <Text numberOfLines={1} style={styles.subtitle}>
              {preventLineBreaks(subTitle)}
            </Text>
          )}
        </View>
      )}
      {children}
    </View>
  );
}

const Styles = ({ colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    block: { paddingVertical: 16 },
    // "View all" is high enough for a finger, so the heading needs less space around it.
    heading: { marginTop: -8, marginBottom: 4 },
    subtitle: { ...typography.content_semibold, paddingHorizontal: 16, color: text.text_body },
    plain: {
      borderBottomWidth: 4,
      borderBottomColor: colors.neutral_100,
      backgroundColor: surface.surface_card,
    },
  });
