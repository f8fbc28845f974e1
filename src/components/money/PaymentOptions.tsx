import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { VisitAutomationIds } from '../automation/visitIds';
import { RadioGroup } from '../choices/RadioGroup';
import { Graphic, type ImageSource } from '../images/Graphic';
import { BookingRadioButtonCard } from './BookingRadioButtonCard';

const { QUICK_BOOK_CHECKOUT_PAYMENT_OPTIONS } = AutomationIds.QUICK_BOOK_CHECKOUT;

export interface PaymentOption {
  key: string;
  title: string;
  description?: string;
  icon?: ImageSource | null;
  /** The logo of a payment service. */
  titleImage?: ImageSource | null;
  /** Shown under the option, for example the saved card that will be charged. */
  below?: ReactNode;
}

interface Props<Option> {
  title: string;
  /** If there are no options, nothing is rendered. */
  options: readonly Option[];
  selectedKey?: string;
  onSelect: (option: Option) => void;
  /** Shown if the buyer wants to pay without having selected an option. */
  error?: string | null;
}

/** Lets the buyer select a payment option. */
export function PaymentOptions<Option extends PaymentOption>({
  title,
  options,
  error,
  ...rest
}: Props<Option>) {
  const styles = Styles(useTokenizedTheme());
  if (!options.length) return null;
  return (
    <View style={styles.section} {...renderAutomationIDs(AutomationIds.CHECKOUT.PAYMENT_OPTION_VIEW)}>
      <Text style={styles.title} accessibilityRole="header">
        {title}
      </Text>
      <RadioGroup
        accessibilityLabel={title}
        style={[styles.box, !!error && styles.lacking]}
        {...renderAutomationIDs(AutomationIds.CHECKOUT.WARNING_BOX_VIEW)}
      >
        {options.map((option, index) => (
          <View
            key={option.key}
            style={index > 0 && styles.line}
            {...renderAutomationIDs(QUICK_BOOK_CHECKOUT_PAYMENT_OPTIONS + option.key)}
          >
            <BookingRadioButtonCard
              selected={option.key === rest.selectedKey}
              onSelect={() => rest.onSelect(option)}
              titleText={option.title}
              descriptionText={option.description}
              icon={option.icon}
              titleImage={option.titleImage}
              renderExtendView={option.below}
            />
          </View>
        ))}
      </RadioGroup>
      {!!error && (
        <View style={styles.error} accessibilityRole="alert">
          <Graphic
            source={CommonImages.INFO_RED}
            style={styles.errorIcon}
            {...renderAutomationIDs(VisitAutomationIds.PAYMENT_MISSING)}
          />
          <Text style={styles.errorText}>{error}</Text>
        </View>
      )}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    box: {
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    lacking: { borderColor: border.border_error },
    line: { borderTopWidth: 1, borderTopColor: border.border_default },
    error: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    errorIcon: { width: 20, height: 20 },
    errorText: { ...typography.content_regular, flexShrink: 1, color: text.caution_action },
  });
