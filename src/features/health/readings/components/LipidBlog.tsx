import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { getOnboadingDataCMS } from '@/features/person/data/onboarding';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';

interface Article {
  title?: string;
  imageMobile?: string;
  linkMobile?: string;
}

/** What editors have written about blood fats. Where there is nothing, or it can't be had, nobody misses it. */
export function LipidBlog() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const read = useRead('LIPID_PROFILE_BLOG', async (block): Promise<Article[]> => {
    const { data } = await ask(getOnboadingDataCMS, { params: block, showLoader: false });
    return Array.isArray(data) ? data : [];
  });
  if (!read.data?.length) return null;
  return (
    <View style={styles.whole}>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('HealthProfile.goodToRead')}
      </Text>
      {read.data.map(({ title, imageMobile, linkMobile: link }, index) => (
        <Press
          key={index}
          accessibilityRole="link"
          disabled={!link}
          onPress={() => void openDeepLink(DEEPLINK_FROM.NORMAL, { link })}
          heldOpacity={0.7}
          style={styles.article}
        >
          <Graphic source={imageMobile} resizeMode="cover" style={styles.picture} />
          <Text style={styles.title}>{title}</Text>
        </Press>
      ))}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 12, paddingVertical: 24 },
    heading: { ...typography.headline_bold, color: text.text_heading },
    article: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
    picture: { width: 88, height: 88 },
    title: { ...typography.subhead_bold, flex: 1, paddingEnd: 12, color: text.text_heading },
  });
