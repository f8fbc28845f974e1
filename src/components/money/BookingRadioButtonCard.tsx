import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getFormattedTextParts } from '@/base/helpers/boldText';
import { CommonImages } from '@/base/pictures/commonImages';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { useAutomationId } from '../automation/useAutomationId';
import { Press } from '../buttons/Press';
import { Graphic, type ImageSource } from '../images/Graphic';

const ids = AutomationIds.BOOKING_RADIO_BUTTON_CARD;

interface Props {
  selected: boolean;
  onSelect: () => void;
  titleText: string;
  /** Parts between "**" or in "<b>" are bold. */
  descriptionText?: string;
  icon?: ImageSource | null;
  /** The logo of a payment service, after the title. */
  titleImage?: ImageSource | null;
  /** Shown under the row. It may contain buttons; a press anywhere else in it selects the row. */
  renderExtendView?: ReactNode;
}

/** One payment option. */
export function BookingRadioButtonCard({ selected, onSelect, titleText, renderExtendView, ...rest }: Props) {
  const styles = Styles(useTokenizedTheme());
  const getAutomationProps = useAutomationId();
  return (
    <View>
      <Press
        onPress={onSelect}
        accessibilityRole="radio"
        aria-checked={selected}
        pressedOpacity={0.7}
        style={styles.row}
      >
        <Graphic source={rest.icon} style={styles.icon} {...renderAutomationIDs(ids.ICON)} />
        <View style={styles.texts}>
          <View style={styles.titleLine}>
            <Text style={styles.title} {...getAutomationProps(titleText)}>
              {titleText}
            </Text>
            <Graphic
              source={rest.titleImage}
              style={styles.titleImage}
              {...renderAutomationIDs(ids.TITLE_IMAGE)}
            />
          </View>
          {!!rest.descriptionText && (
            <Text style={styles.description} {...renderAutomationIDs('description_Text')}>
              {getFormattedTextParts(rest.descriptionText).map(({ text, isBold }, index) => (
                <Text key={index} style={isBold && styles.bold}>
                  {text}
                </Text>
              ))}
            </Text>
          )}
        </View>
        <Graphic
          source={selected ? CommonImages.RADIO_SELECT : CommonImages.RADIO_UNSELECT}
          style={styles.mark}
          {...renderAutomationIDs(selected ? ids.RADIO_SELECT : ids.RADIO_UNSELECT)}
        />
      </Press>
      {!!renderExtendView && (
        <Press onPress={onSelect} accessible={false} accessibilityRole={undefined} tabIndex={-1}>
          {renderExtendView}
        </Press>
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
    icon: { width: 24, height: 24, tintColor: text.action },
    texts: { flex: 1, gap: 2 },
    titleLine: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
    title: { ...typography.content_semibold, flexShrink: 1, color: text.text_heading },
    titleImage: { width: 42, height: 17 },
    description: { ...typography.footer_medium, color: text.text_body },
    bold: typography.footer_bold,
    mark: { width: 24, height: 24 },
  });
