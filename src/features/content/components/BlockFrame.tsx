import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HeaderView } from '@/components/headers/HeaderView';
import type { ContentComponent } from '../logic/components';
import { openContentLink } from '../logic/openContentLink';

interface Props {
  data: ContentComponent;
  /** Opens the whole of which the block shows a part, when the editor hasn't said where that is. */
  onViewAll?: () => void;
  /** What the whole is to know of this place, where the editor has said where it is. */
  aboutHere?: Record<string, unknown>;
  /** Hears that somebody wants to see the whole. */
  reportViewAll?: () => void;
  children: ReactNode;
}

/** The ground of a block and its title. A colour of its own sets it off; without one a line does. */
export function BlockFrame({ data, onViewAll, aboutHere, reportViewAll, children }: Props) {
  const { backgroundColor, title, subTitle, textColor, viewAll, room } = data;
  const styles = Styles(useTokenizedTheme());

  function openAll(link?: string) {
    reportViewAll?.();
    if (link) openContentLink(link, undefined, aboutHere);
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
          />
          {!!subTitle && (
            <Text numberOfLines={1} style={styles.subtitle}>
              {subTitle}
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
    // The heading is as high as a finger needs.
    heading: { marginTop: -8, marginBottom: 4 },
    subtitle: { ...typography.content_semibold, paddingHorizontal: 16, color: text.text_body },
    plain: {
      borderBottomWidth: 4,
      borderBottomColor: colors.neutral_100,
      backgroundColor: surface.surface_card,
    },
  });
