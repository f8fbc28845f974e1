import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { CommonImages } from '@/base/pictures/commonImages';
import { currentLanguage, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';

/** A notice as the configuration writes it. */
export interface AnnouncementCardRecord {
  bgColor?: string;
  /** The address of its picture. */
  Icon?: string;
  textColor?: string;
  /** By language: "en", "ar". */
  text?: Record<string, string | undefined>;
  dismissable?: boolean;
}

interface Props {
  announcement: AnnouncementCardRecord;
  /** The owner decides for how long it stays away. */
  onClose: () => void;
}

/** As pages outside this repository hand it over. */
interface Handed {
  theme?: unknown;
  data: {
    announcementCardObj: AnnouncementCardRecord;
    announcementCardVisible: boolean;
    setAnnouncementCardVisible: (isVisible: boolean) => void;
  };
}

const ICON = { width: 32, height: 32 };

/** Something that people should know before they go on. */
export function AnnouncementCard(given: Props | Handed) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  if ('data' in given && !given.data.announcementCardVisible) return null;
  const { announcement, onClose }: Props =
    'data' in given
      ? {
          announcement: given.data.announcementCardObj,
          onClose: () => given.data.setAnnouncementCardVisible(false),
        }
      : given;
  const { bgColor, Icon, textColor, text, dismissable } = announcement;
  return (
    <View style={[styles.card, !!bgColor && { backgroundColor: bgColor }]}>
      <Graphic source={fastly(Icon, ICON)} resizeMode="cover" style={styles.icon} />
      <Text style={[styles.text, !!textColor && { color: textColor }]}>
        {text?.[currentLanguage().toLowerCase()]}
      </Text>
      {!!dismissable && (
        <Press onPress={onClose} heldOpacity={0.6} accessibilityLabel={t('Header.close')}>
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
