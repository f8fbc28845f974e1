import type { Appointment } from 'fhir/r4';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsVisitBannerClick, analyticsVisitBannerSeen } from '@/base/analytics/events/visitBanners';
import { getExtension } from '@/base/helpers/fhir';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ProductAutomationIds } from '@/components/automation/productIds';
import { TextWithAutomationId } from '@/components/automation/TextWithAutomationId';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { accountHolderFirstName } from '@/features/person/shared/accountHolderFirstName';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';

const ids = ProductAutomationIds.BANNER;

/** The screen that contains the banner, as analytics reports describe it. */
interface AnalyticsScreen {
  screen_name: string;
  page_type: string;
  referrer_page: string;
  pellio_category: string;
}

interface Props {
  appointment: Appointment;
  /** The extension of the appointment that contains the banner. */
  extensionUrl: 'epharmacyBannerInfo' | 'packagesBannerInfo';
  /** The banner opens health packages. Otherwise it opens the pharmacy. */
  isFromPackages?: boolean;
  analyticsScreen: AnalyticsScreen;
}

/** A banner for the group's offers. Hidden if the appointment contains none. */
export function BannerInfo({ appointment, extensionUrl, isFromPackages, analyticsScreen }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const firstName = useSelector(accountHolderFirstName);
  const banner = getExtension(appointment.extension, extensionUrl);
  const [image, link, id, name] = (
    ['imageForMobile', 'routeURLForMobile', 'bannerId', 'bannerName'] as const
  ).map(url => getExtension(banner, url) ?? '');
  const bannerReport = { id, name, image, link, isFromPackages };
  useEffect(() => {
    if (image && isFromPackages) analyticsVisitBannerSeen(analyticsScreen, bannerReport);
  }, [image]);
  if (!image) return null;

  const title = isFromPackages
    ? t('MyAppointments.exploreOurHealthPackages')
    : t('MyAppointments.pharmacyBannerTitle', { name: firstName });
  function open() {
    analyticsVisitBannerClick(analyticsScreen, bannerReport);
    if (link) void openDeepLink(DEEPLINK_FROM.NORMAL, { linkMobile: link });
  }
  return (
    <Press
      accessibilityRole="link"
      onPress={open}
      pressedOpacity={0.7}
      style={styles.banner}
      {...renderAutomationIDs(ids.CONTAINER)}
    >
      <SensitiveView>
        <TextWithAutomationId style={styles.title}>{title}</TextWithAutomationId>
      </SensitiveView>
      <Graphic
        source={image}
        resizeMode={isFromPackages ? 'cover' : 'contain'}
        style={[styles.picture, !isFromPackages && styles.offer]}
        {...renderAutomationIDs(ids.IMAGE)}
      />
    </Press>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    banner: { gap: 12 },
    title: { ...typography.headline_bold, color: text.text_heading },
    picture: { width: '100%', height: 95, borderRadius: 12, overflow: 'hidden' },
    // The pharmacy's banners contain text, which mustn't be cut off.
    offer: { height: 'auto', aspectRatio: 2.3 },
  });
