import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { CommonImages } from '@/base/pictures/commonImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { currentLanguage, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';

/** An announcement from the configuration. */
export interface AnnouncementCardRecord {
  bgColor?: string;
  /** The URL of the icon. */
  Icon?: string;
  textColor?: string;
  /** By language code: "en", "ar". */
  text?: Record<string, string | undefined>;
  dismissable?: boolean;
}

interface Props {
  announcement: AnnouncementCardRecord;
  /** The caller decides how long the card stays hidden. */
  onClose: () => void;
}

/** The props that pages outside this repository pass. */
interface OutsideProps {
  theme?: unknown;
  data: {
    announcementCardObj: AnnouncementCardRecord;
    announcementCardVisible: boolean;
    setAnnouncementCardVisible: (isVisible: boolean) => void;
  };
}

const ICON = { width: 32, height: 32 };

/** A notice above the content of a screen. */
export function AnnouncementCard(props: Props | OutsideProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  if ('data' in props && !props.data.announcementCardVisible) return null;
  const { announcement, onClose }: Props =
    'data' in props
      ? {
          announcement: props.data.announcementCardObj,
          onClose: () => props.data.setAnnouncementCardVisible(false),
        }
      : props;
  const { bgColor, Icon, textColor, text, dismissable } = announcement;
  return (
    <View style={[styles.card, !!bgColor && { backgroundColor: bgColor }]}>
      <Graphic source={fastly(Icon, ICON)} resizeMode="cover" style={styles.icon} />
      <Text style={[styles.text, !!textColor && { color: textColor }]}>
        {preventLineBreaks(text?.[currentLanguage().toLowerCase()])}
      </Text>
      {!!dismissable && (
        <Press onPress={onClose} pressedOpacity={0.6} accessibilityLabel={t('Header.close')}>
          <Graphic source={CommonImages.CLOSE} style={styles.cross} />
        </Press>
      )}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
    },
    icon: { ...ICON, borderRadius: 16, overflow: 'hidden' },
    text: { ...typography.content_regular, flex: 1, color: text.text_body },
    cross: { width: 12, height: 12, alignSelf: 'flex-start' },
  });
