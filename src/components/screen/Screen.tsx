import { use, type ReactElement, type ReactNode, type Ref } from 'react';
import { renderAutomationIDs } from '../automation/ids';
import {
  KeyboardAvoidingView,
  StyleSheet,
  View,
  type RefreshControlProps,
  type ScrollViewInstance,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import type { SubModuleCode } from '@/base/constants/app';
import { BusinessLine } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { FieldScroll } from '../fields/FieldScroll';
import { AboveTabs } from './aboveTabs';
import { StatusBarLocal } from './statusBars';

interface Props {
  /** Whose colours it has, where they aren't those of the core module. */
  line?: SubModuleCode;
  /** The bar at the top. */
  header?: ReactNode;
  /** Stays at the lower edge, above the keyboard: what the screen is there to do. */
  footer?: ReactNode;
  /** The footer ends the content and scrolls with it: so many buttons would leave a small phone no room for the rest. */
  isFooterInside?: boolean;
  /** The tab key reaches the footer first, for a screen with much above it that is rarely needed. */
  isFooterFirst?: boolean;
  /** False for a screen whose content scrolls by itself, as long lists do. */
  scrolls?: boolean;
  /** What scrolls, for a screen that moves it. */
  scroller?: Ref<ScrollViewInstance>;
  /** What `usePullToRefresh` gives: the screen is read anew when somebody pulls it down. */
  refreshControl?: ReactElement<RefreshControlProps>;
  /** Lies over all but the header: a `PageLoader`, while nothing may be changed. */
  cover?: ReactNode;
  /** The tab key stops at the content, so that the keyboard can scroll a page without any controls. */
  isForReading?: boolean;
  /** The screen lies on a ground of its own, which shows through. */
  isClear?: boolean;
  /** For test tools: the whole screen. */
  automation?: string;
  /** For the content. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The lower one is the tab bar's. */
const edgesAboveTabs = ['top', 'left', 'right'] as const;

/** The frame of every screen: safe areas, status bar, header, scrolling and the room that the keyboard leaves. */
export function Screen({
  line,
  header,
  footer,
  isFooterInside,
  isFooterFirst,
  scrolls = true,
  scroller,
  refreshControl,
  cover,
  isForReading,
  isClear,
  automation,
  style,
  children,
}: Props) {
  const styles = Styles(useTokenizedTheme());
  const foot = footer && !isFooterInside && <View style={styles.footer}>{footer}</View>;
  const screen = (
    <SafeAreaView
      edges={use(AboveTabs) ? edgesAboveTabs : undefined}
      style={[styles.whole, !isClear && styles.ground]}
      {...renderAutomationIDs(automation)}
    >
      <StatusBarLocal />
      {header}
      <KeyboardAvoidingView behavior="padding" style={[styles.whole, isFooterFirst && styles.upwards]}>
        {isFooterFirst && foot}
        {scrolls ? (
          <FieldScroll
            ref={scroller}
            refreshControl={refreshControl}
            tabIndex={isForReading ? 0 : undefined}
            style={styles.whole}
            contentContainerStyle={[styles.content, style]}
            keyboardShouldPersistTaps="handled"
          >
            {children}
            {isFooterInside && <View style={styles.end}>{footer}</View>}
          </FieldScroll>
        ) : (
          <View style={[styles.whole, style]}>{children}</View>
        )}
        {!isFooterFirst && foot}
        {cover}
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
  return line ? <BusinessLine value={line}>{screen}</BusinessLine> : screen;
}

const Styles = ({ border, surface }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { flex: 1 },
    upwards: { flexDirection: 'column-reverse' },
    ground: { backgroundColor: surface.surface_card },
    content: { flexGrow: 1, padding: 16 },
    end: { gap: 8 },
    footer: {
      gap: 8,
      padding: 16,
      borderTopWidth: 1,
      borderTopColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
  });
