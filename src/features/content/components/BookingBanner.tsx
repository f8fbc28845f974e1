/*
 * Builds banner components that report a press and then open a booking. `createBanner` takes what
 * differs between them (shape, navigation, analytics) and returns a component that draws the first
 * media item of its block. Where a banner has a `reportSeen`, the component also watches its
 * visibility and reports it once per mount. The two exported banners are made once, when the
 * module loads, so their identity is stable between renders.
 */
import { useRef } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsBannerClick } from '@/base/analytics/events/doctors';
import {
  analyticsInstantBannerClick,
  analyticsInstantBannerSeen,
} from '@/base/analytics/events/instantDoctor';
import { GA_EVENT_SCREEN_NAMES } from '@/base/analytics/names/eventScreens';
import { fastly } from '@/base/helpers/imageAddress';
import { navigationRef } from '@/base/navigation/ref';
import { nextBookingPatientId } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { InViewPort } from '@/components/visibility/InViewPort';
import { joinLabels } from '@/components/visibility/joinLabels';
import { useProgrammeCheckout } from '@/features/programmes/shared/useProgrammeCheckout';
import type { BlockProps, ContentItem } from '../logic/components';
import { BannerText } from './BannerText';
import { BlockFrame } from './BlockFrame';

/**
 * The fixed settings of one kind of banner. They are captured when the component is made and don't
 * depend on the block's data.
 */
interface Banner {
  /** Width divided by height. */
  aspectRatio: number;
  /** A hook that returns the function which opens the booking. */
  useOpenBooking: () => () => void;
  /**
   * Gets the first media item, or an empty object if the block has none, so its fields may be
   * undefined.
   */
  reportPress: (banner: ContentItem) => void;
  /**
   * Without it, the visibility check is disabled.
   */
  reportSeen?: () => void;
  automationID?: string;
}

/** Makes a banner that opens a booking. */
const createBanner = ({
  aspectRatio: ratio,
  useOpenBooking,
  reportPress,
  reportSeen,
  automationID,
}: Banner) =>
  function BookingBanner({ data }: BlockProps) {
    const { width, height } = useWindowDimensions();
    const { colors } = useTokenizedTheme();
    // This is a hook, so it has to run in each render and not inside `press`. `createBanner` fixes
    // which hook it is, which keeps the order of hooks the same between renders.
    const open = useOpenBooking();
    // A ref rather than state, since the change needn't draw anything. It lasts until the banner
    // is unmounted, so scrolling away and back doesn't report it again.
    const isReported = useRef(false);
    // With no media the banner is still drawn, as a grey area that can be pressed and opens the
    // booking.
    const banner = data.media?.[0] ?? {};

    // Leaving the view is ignored, and the mark is set before the report, so a repeated call can't
    // report twice.
    function reportIfVisible(isVisible: boolean) {
      if (!isVisible || isReported.current) return;
      isReported.current = true;
      reportSeen?.();
    }
    function press() {
      reportPress(banner);
      open();
    }
    // The requested picture height comes from the full window width: at 400 wide and a ratio of 2
    // it is 200. The banner itself has margins of 16, so it is 368 wide and 184 high, a little
    // less than requested. The text is drawn only if the editor has set a text colour; the
    // accessibility label is built from title and subtitle either way.
    return (
      <BlockFrame data={data}>
        {/* The banner counts as seen only in the upper part of the screen, which neither the tabs nor a thumb cover. */}
        <InViewPort
          onChange={reportIfVisible}
          disabled={!reportSeen}
          parentViewSize={{ width, height: height * 0.8 }}
        >
          <Press
            accessibilityRole="link"
            accessibilityLabel={joinLabels(banner.title, banner.subTitle)}
            onPress={press}
            pressedOpacity={0.8}
            style={[styles.banner, { aspectRatio: ratio, backgroundColor: colors.neutral_100 }]}
            {...renderAutomationIDs(automationID)}
          >
            <Graphic
              source={fastly(banner.mobile, { height: width / ratio })}
              resizeMode="contain"
              style={StyleSheet.absoluteFill}
            />
            {!!banner.textColor && <BannerText slide={banner} />}
          </Press>
        </InViewPort>
      </BlockFrame>
    );
  };

const openInformation = () => navigationRef.navigate('InformationView', { profileId: undefined });
const openQuickBooking = () => navigationRef.navigate('QuickBooking');

/** Opens an instant visit. Members of the care programme get the programme's own checkout. */
export const InstantBookingBanner = createBanner({
  automationID: AutomationIds.AT_HOME_SCREEN.INSTANT_BOOKING_BANNER,
  aspectRatio: 382 / 186,
  // Both hooks run in each render, whether or not the checkout is used. If `open` is null or
  // undefined, the banner opens the information screen instead.
  useOpenBooking: () => useProgrammeCheckout(useSelector(nextBookingPatientId)).open ?? openInformation,
  reportPress: () => analyticsInstantBannerClick(),
  reportSeen: () => analyticsInstantBannerSeen(),
});

/** Opens a quick booking, which offers the doctors of a speciality who are free soonest. */
export const QuickBookingBanner = createBanner({
  aspectRatio: 2,
  // Needs no hooks, and returns the same function each time.
  useOpenBooking: () => openQuickBooking,
  reportPress: ({ mobile }) =>
    analyticsBannerClick({
      name: 'Quick Booking',
      title: '',
      image: mobile,
      screenName: GA_EVENT_SCREEN_NAMES.TELECONSULT_HOME,
      category: getLocalizedText('GaTeleconsultation.doctorConsult'),
    }),
});

const styles = StyleSheet.create({ banner: { marginHorizontal: 16, borderRadius: 8, overflow: 'hidden' } });
