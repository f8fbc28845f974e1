import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { renderBoldText } from '@/base/helpers/boldText';
import { lineIcon, mirroredInRTL } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { ServiceCards } from '@/features/programmes/shared/ServiceCards';
import { getProgrammeServices } from '@/features/programmes/shared/services';
import { appConfigSelector } from '@/server/configuration/appConfig';

const arrowIcon = mirroredInRTL(lineIcon(ChevronRight));

/** The sheet has room for this many services. */
const VISIBLE_SERVICES = 3;

interface Props {
  /** The first text on the sheet. */
  intro: string;
  onOpen?: () => void;
  /** Replaces the usual texts. */
  content?: { description: string; ctaTitle: string };
}

/** Marks the price of the consultation as bold, unless these characters are the beginning of a larger amount. */
const withBoldPrice = (text: string) => text.replace(/AED 1(?![\d.,]*\d)/, '**$&**');

/** Says that the consultation is a part of the care programme, and opens a sheet with its other services. */
export function CDMInfoBox({ intro, onOpen, content }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const configuration = useSelector(appConfigSelector);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View style={styles.box}>
      <Text style={styles.text}>
        {content
          ? renderBoldText(withBoldPrice(content.description), styles.price)
          : t('CDM.consultationText')}
      </Text>
      <Press
        pressedOpacity={0.6}
        style={styles.row}
        onPress={() => {
          setIsOpen(true);
          onOpen?.();
        }}
      >
        <Text style={styles.link} {...renderAutomationIDs(removeSpace(t('CDM.learnMore')))}>
          {content?.ctaTitle ?? t('CDM.learnMore')}
        </Text>
        <Graphic source={arrowIcon} style={styles.arrow} {...renderAutomationIDs('rightArrow')} />
      </Press>
      <BottomModal visible={isOpen} onClose={() => setIsOpen(false)} customPadding={styles.sheet}>
        <OverlayTitle style={styles.title}>{t('CDM.cdp')}</OverlayTitle>
        <Text style={styles.text} {...renderAutomationIDs(removeSpace(t('CDM.consultationText')))}>
          {intro}
        </Text>
        <ServiceCards
          services={getProgrammeServices(configuration, 'cdmWellnessRoadmapPopup').slice(0, VISIBLE_SERVICES)}
        />
        <Text style={styles.text}>{t('CDM.finalText')}</Text>
      </BottomModal>
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    box: { gap: 8, padding: 14, borderWidth: 1, borderRadius: 8, borderColor: border.border_default },
    row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    link: { ...typography.content_bold, flexShrink: 1, color: text.action },
    arrow: { width: 12, height: 12, tintColor: text.action },
    price: typography.content_bold,
    text: { ...typography.content_regular, color: text.text_body },
    sheet: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
  });
