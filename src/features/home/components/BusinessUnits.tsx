import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { analyticsHomePageNavigation } from '@/base/analytics/events/home';
import { GA_HOMEPAGE_NAVIGATION } from '@/base/analytics/names/homeEvents';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { fastly } from '@/base/helpers/imageAddress';
import { overScrollMode } from '@/base/helpers/screenSize';
import { UserManager } from '@/base/store/singletons/userManager';
import { isRTL } from '@/base/texts/language';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { useInSight } from '@/components/choices/useInSight';
import { Graphic } from '@/components/images/Graphic';
import { useProgrammeCheckout } from '@/features/programmes/shared/useProgrammeCheckout';
import { DeepLink } from '@/server/links/deepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { firstSelected, unitsOf, type BusinessUnit } from '../logic/businessUnits';

const PICTURE = 62;
const keys = [FLAG_KEYS.NAVIGATION_COMPONENT];
const { BUSINESS_UNIT_BLOCK } = ZekoAutomationIds;

interface Props {
  /** Shows another page in place of the present one. */
  onOpenPage: (pageId: string) => void;
}

/** The sides of the group, side by side. Without any it takes no room. */
export function BusinessUnits({ onOpenPage }: Props) {
  const styles = Styles(useTokenizedTheme());
  const units = unitsOf(useEndFlagObject({ flag: FLAGSMITH_FLAGS.APP_COMMON, keys }));
  const programme = useProgrammeCheckout();
  const [chosen, setChosen] = useState(() => units[firstSelected(units)]);
  const { scroller, placeOf } = useInSight(chosen?.title);
  // The page that one comes to knows by it where one is. After that it has served.
  useEffect(() => UserManager.getInstance().setLastProcessedPage({}), []);
  if (!units.length) return null;

  function press(unit: BusinessUnit, index: number) {
    const { newPage, pageId, moduleName, linkMobile } = unit;
    if (!newPage) UserManager.getInstance().setLastProcessedPage({ pageId, moduleName });
    analyticsHomePageNavigation(unit, GA_HOMEPAGE_NAVIGATION.NAVIGATION_BUTTON_CLICK, chosen?.businessUnit);
    if (unit.isInstantGP && programme.open) return programme.open();
    if (!newPage) setChosen({ ...unit, businessUnit: unit.businessUnit ?? chosen?.businessUnit });
    if (newPage === false && pageId) return onOpenPage(pageId);
    if (linkMobile)
      void DeepLink.getInstance().handleDeeplinks(DEEPLINK_FROM.ANY_DEEPLINK_OUTSIDE_APP, {
        linkMobile,
        iconIndex: index,
        iconslength: units.length,
      });
  }
  return (
    <ScrollView {...scroller} horizontal showsHorizontalScrollIndicator={false} {...overScrollMode}>
      <View accessibilityRole="tablist" style={styles.row}>
        {units.map((unit, index) => {
          const isChosen = unit.title === chosen?.title;
          return (
            <Press
              key={unit.title}
              accessibilityRole="tab"
              aria-selected={isChosen}
              disabled={isChosen}
              onPress={() => press(unit, index)}
              onLayout={placeOf(unit.title)}
              heldOpacity={0.6}
              style={styles.unit}
            >
              <Graphic
                source={fastly(isChosen ? unit.selectedImage : unit.defaultImage, {
                  width: PICTURE,
                  height: PICTURE,
                })}
                resizeMode="cover"
                style={styles.picture}
                {...renderAutomationIDs(BUSINESS_UNIT_BLOCK.IMAGE_MOBILE_ACTIVE)}
              />
              <Text
                style={[styles.title, isChosen && !!unit.selectedColor && { color: unit.selectedColor }]}
                {...renderAutomationIDs(BUSINESS_UNIT_BLOCK.ITEM_NAME)}
              >
                {isRTL() ? unit.localizedTitle : unit.title}
              </Text>
              <View
                style={[
                  styles.mark,
                  isChosen && !!unit.selectedColor && { backgroundColor: unit.selectedColor },
                ]}
              />
            </Press>
          );
        })}
      </View>
    </ScrollView>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingTop: 12 },
    unit: { minWidth: PICTURE, alignItems: 'center', gap: 4 },
    picture: { width: PICTURE, height: PICTURE, borderRadius: 16, overflow: 'hidden' },
    title: { ...typography.footer_bold, color: text.text_heading },
    mark: { width: 22, height: 4, borderTopStartRadius: 4, borderTopEndRadius: 4 },
  });
