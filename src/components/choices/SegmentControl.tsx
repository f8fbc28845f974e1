import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CommonAutomationIds } from '../automation/commonIds';
import { renderAutomationIDs } from '../automation/ids';
import { ZekoAutomationIds } from '../automation/zekoIds';
import { Press } from '../buttons/Press';
import { Graphic, type ImageSource } from '../images/Graphic';
import { LiveText } from '../visibility/LiveText';
import { RadioGroup } from './RadioGroup';

const ids = CommonAutomationIds.SEGMENT_CONTROL;
const { INPUT_TEXT } = ZekoAutomationIds.ZEKO_HOME_AUTOMATION;

export interface Segment {
  label: string;
  key: string;
  image?: ImageSource;
  /** The segment looks disabled, but a press still calls `onPressSegment`, so that the screen can explain why. */
  disabled?: boolean;
}

interface Props {
  segments: readonly Segment[];
  /** The label of the selected segment, or its key if `isEdit` or `isKSA` is set. */
  value?: string;
  isEdit?: boolean;
  isKSA?: boolean;
  onPressSegment: (label: string, key: string, disabled?: boolean) => void;
  title?: string;
  isRequired?: boolean;
  errorMessage?: string;
  disabled?: boolean;
  parentStyle?: StyleProp<ViewStyle>;
  customTitleStyle?: StyleProp<TextStyle>;
  customSegmentContainer?: StyleProp<ViewStyle>;
  customButtonStyle?: StyleProp<ViewStyle>;
}

/** A few options side by side, of which one is selected. */
export function SegmentControl({ segments, value, title, errorMessage, disabled, ...rest }: Props) {
  const styles = Styles(useTokenizedTheme());
  const isSelected = ({ label, key }: Segment) => value === (rest.isEdit || rest.isKSA ? key : label);

  return (
    <View style={[styles.whole, rest.parentStyle]}>
      {!!title && (
        <Text style={[styles.title, rest.customTitleStyle]} {...renderAutomationIDs(ids.TITLE)}>
          {title}
          {rest.isRequired && <Text style={styles.caution}> *</Text>}
        </Text>
      )}
      <RadioGroup accessibilityLabel={title} style={[styles.row, rest.customSegmentContainer]}>
        {segments.map((segment, index) => {
          const { tint, text, ...box } =
            styles[isSelected(segment) ? 'selected' : errorMessage ? 'wrong' : 'idle'];
          return (
            <Press
              key={segment.key}
              accessibilityRole="radio"
              aria-checked={isSelected(segment)}
              disabled={disabled}
              aria-disabled={segment.disabled || disabled}
              onPress={() => rest.onPressSegment(segment.label, segment.key, segment.disabled)}
              style={[
                styles.segment,
                box,
                index ? styles.joined : styles.first,
                index === segments.length - 1 && styles.last,
                (segment.disabled || disabled) && styles.faded,
                rest.customButtonStyle,
              ]}
              {...renderAutomationIDs(segment.label + INPUT_TEXT)}
            >
              <Graphic
                source={segment.image}
                style={[styles.image, { tintColor: tint }]}
                {...renderAutomationIDs(ids.ITEM_IMAGE)}
              />
              <Text style={[styles.label, { color: text }]} {...renderAutomationIDs(ids.BUTTON_TEXT)}>
                {segment.label}
              </Text>
            </Press>
          );
        })}
      </RadioGroup>
      {!!errorMessage && (
        <LiveText style={[styles.error, styles.caution]} {...renderAutomationIDs(ids.ERROR_MESSAGE)}>
          {errorMessage}
        </LiveText>
      )}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) => ({
  idle: { borderColor: border.border_control, text: text.text_body, tint: text.text_body },
  wrong: { borderColor: border.border_error, text: text.text_body, tint: text.text_body },
  selected: {
    zIndex: 1,
    borderColor: border.border_information,
    backgroundColor: surface.surface_primary_lighter,
    text: text.text_highlight_primary,
    tint: surface.surface_primary,
  },
  ...StyleSheet.create({
    whole: { gap: 8 },
    title: { ...typography.subhead_medium, color: text.text_heading },
    caution: { color: text.caution_action },
    row: { flexDirection: 'row' },
    segment: {
      flex: 1,
      minHeight: 44,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 4,
      padding: 8,
      borderWidth: 1,
    },
    // Two neighbours share a border, in the colour of the selected one.
    joined: { marginStart: -1 },
    first: { borderTopStartRadius: 8, borderBottomStartRadius: 8 },
    last: { borderTopEndRadius: 8, borderBottomEndRadius: 8 },
    faded: { opacity: 0.85 },
    image: { width: 20, height: 20 },
    label: { ...typography.content_semibold, flexShrink: 1, textAlign: 'center' },
    error: typography.footer_medium,
  }),
});
