import { use, type ReactElement, type ReactNode, type Ref } from 'react';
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
import { renderAutomationIDs } from '../automation/ids';
import { FieldScroll } from '../fields/FieldScroll';
import { AboveTabs } from './aboveTabs';
import { StatusBarLocal } from './statusBars';

interface Props {
  /** The business line whose colours the screen has. The default is the app in general (`ZEKO`). */
  businessLine?: SubModuleCode;
  /** The bar at the top. */
  header?: ReactNode;
  /** Stays at the bottom, above the keyboard: usually the main button of the screen. */
  footer?: ReactNode;
  /** The footer scrolls with the content: many buttons would leave a small phone no space for the rest. */
  isFooterInside?: boolean;
  /** The tab key reaches the footer first, for a screen with much content above it that is rarely needed. */
  isFooterFirst?: boolean;
  /** False for a screen whose content scrolls by itself, such as a long list. */
  scrolls?: boolean;
  /** The scroll view, for a screen that controls the scroll position. */
  scrollViewRef?: Ref<ScrollViewInstance>;
  /** The result of `usePullToRefresh`: the user reloads the screen by pulling it down. */
  refreshControl?: ReactElement<RefreshControlProps>;
  /** Covers everything but the header: a `PageLoader`, while nothing may be changed. */
  cover?: ReactNode;
  /** The content can have the focus, so that the keyboard can scroll a page without any controls. */
  isForReading?: boolean;
  /** The screen has no background colour, so that the background behind it is visible. */
  isTransparent?: boolean;
  /** The automation id of the whole screen. */
  automation?: string;
  /** The style of the content. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The tab bar takes care of the bottom edge. */
const edgesAboveTabs = ['top', 'left', 'right'] as const;

/** The frame of every screen: safe areas, status bar, header, scrolling and the space for the keyboard. */
export function Screen({
  businessLine,
  header,
  footer,
  isFooterInside,
  isFooterFirst,
  scrolls = true,
  scrollViewRef,
  refreshControl,
  cover,
  isForReading,
  isTransparent,
  automation,
  style,
  children,
}: Props) {
  const styles = Styles(useTokenizedTheme());
  const fixedFooter = footer && !isFooterInside && <View style={styles.footer}>{footer}</View>;
  const screen = (
    <SafeAreaView
      edges={use(AboveTabs) ? edgesAboveTabs : undefined}
      style={[styles.whole, !isTransparent && styles.ground]}
      {...renderAutomationIDs(automation)}
    >
      <StatusBarLocal />
      {header}
      <KeyboardAvoidingView behavior="padding" style={[styles.whole, isFooterFirst && styles.upwards]}>
        {isFooterFirst && fixedFooter}
        {scrolls ? (
          <FieldScroll
            ref={scrollViewRef}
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
        {!isFooterFirst && fixedFooter}
        {cover}
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
  return businessLine ? <BusinessLine value={businessLine}>{screen}</BusinessLine> : screen;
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
