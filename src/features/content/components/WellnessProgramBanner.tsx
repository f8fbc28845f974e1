import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsCdpCardClick, analyticsCdpCardViewed } from '@/base/analytics/events/programme';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { configValue } from '@/base/helpers/appConfig';
import { navigationRef } from '@/base/navigation/ref';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ContentAutomationIds } from '@/components/automation/contentIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { TextWithAutomationId } from '@/components/automation/TextWithAutomationId';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { accountHolderFirstName } from '@/features/person/shared/accountHolderFirstName';
import type { Eligibility } from '@/features/programmes/data/programme';
import { useHomeCDMServices } from '@/features/programmes/shared/useHomeCDMServices';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { appConfigSelector } from '@/server/configuration/appConfig';
import type { BlockProps } from '../logic/components';
import { BlockFrame } from './BlockFrame';

const ids = ContentAutomationIds.CARE_PROGRAMME;
const referrerPage = INITIATION_SOURCES.ZEKO_HOMEPAGE;

interface BannerFields {
  /** The kind of programme. */
  type: string;
  content: string;
}

function Banner({ data, member }: Pick<BlockProps<BannerFields>, 'data'> & { member: Eligibility }) {
  const { newCdmPatient: isNewUser, diagnoses: condition, cdmHomeScreenText } = member;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const configuration = useSelector(appConfigSelector);
  const name = useSelector(accountHolderFirstName);
  const eventParams = {
    screen_name: INITIATION_SOURCES.ZEKO_HOMEPAGE,
    page_type: GA_EVENT_PAGE_TYPE.HOMEPAGE,
    referrer_page: referrerPage,
    isNewUser,
    condition,
  };
  useEffect(() => analyticsCdpCardViewed(eventParams), []);

  function open() {
    analyticsCdpCardClick(eventParams);
    navigationRef.navigate('CDMWellnessRoadMap', { isNewUser, referrerPage, condition });
  }
  return (
    <SensitiveView>
      <Press onPress={open} pressedOpacity={0.8} style={styles.banner}>
        <Graphic
          source={data.picture || configValue(configuration, 'cdmHomeScreenStaticImageLink')}
          resizeMode="stretch"
          style={StyleSheet.absoluteFill}
          {...renderAutomationIDs(ids.IMAGE)}
        />
        <View style={styles.texts}>
          <TextWithAutomationId numberOfLines={1} adjustsFontSizeToFit style={[styles.strong, styles.title]}>
            {t('CDM.bannerTitle', { name })}
          </TextWithAutomationId>
          <Text numberOfLines={2} adjustsFontSizeToFit style={styles.text}>
            {preventLineBreaks(data.content || cdmHomeScreenText)}
          </Text>
          <View style={styles.action}>
            <Text style={styles.strong} {...renderAutomationIDs(ids.ACTION)}>
              {t(isNewUser ? 'CDM.startNow' : 'CDM.bookNow')}
            </Text>
            <Graphic
              source={CommonImages.ARROW_RIGHT_WHITE}
              style={[styles.arrow, isRTL() && styles.mirrored]}
              {...renderAutomationIDs(ids.ARROW)}
            />
          </View>
        </View>
      </Press>
    </SensitiveView>
  );
}

/** Opens the care programme's roadmap. Visible to members while a consultation is due that the insurance covers. */
export function WellnessProgramBanner({ data }: BlockProps<BannerFields>) {
  const { eligibility, isCovered } = useHomeCDMServices();
  if (data.type !== 'CDM' || !eligibility?.bookAppointmentEligibility || !isCovered) return null;
  return (
    <BlockFrame data={data}>
      <Banner data={data} member={eligibility} />
    </BlockFrame>
  );
}

const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    banner: {
      minHeight: 88,
      marginHorizontal: 16,
      borderRadius: 8,
      overflow: 'hidden',
      backgroundColor: colors.secondary_500,
    },
    texts: { gap: 2, width: '60%', paddingStart: 12, paddingVertical: 8 },
    strong: { ...typography.content_bold, color: text.button_action },
    // Browsers don't shrink texts.
    title: { fontSize: 12 },
    text: { ...typography.footer_medium, color: text.button_action },
    action: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    arrow: { width: 12, height: 12 },
    mirrored: { transform: [{ scaleX: -1 }] },
  });
