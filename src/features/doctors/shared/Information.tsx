import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ENTER_REMOVE_REGEX } from '@/base/constants/doctors';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { legacyTheme } from '@/base/theme/legacy';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { RenderHTML } from '@/components/html/RenderHTML';
import { Graphic } from '@/components/images/Graphic';
import { useVideoPlayerUtils } from '@/components/media/useVideoPlayerUtils';
import type { CmsDoctorAttributes } from '../data/types';
import { getInformationData } from '../logic/doctorInformation';

interface Props {
  doctor: CmsDoctorAttributes;
  /** Called with the title of each section that is opened or closed. */
  onToggle?: (title: string) => void;
}

const { SECTION_TITLE, SELECTED_SECTION } = AutomationIds.DOCTOR_BOOK_APPOINTMENT;

/** Sections with information about a doctor. Several can be open at the same time. */
export function Information({ doctor, onToggle }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [open, setOpen] = useState<readonly number[]>([]);
  const sections = getInformationData(doctor);
  const video = useVideoPlayerUtils(legacyTheme, doctor);
  if (!sections.length) return null;
  return (
    <View>
      <Text style={styles.heading} accessibilityRole="header">
        {t('DoctorDetails.information')}
      </Text>
      {sections.map(({ title, value }, index) => {
        const isOpen = open.includes(index);
        return (
          <View key={index} style={styles.section}>
            <Press
              aria-expanded={isOpen}
              style={styles.head}
              onPress={() => {
                setOpen(isOpen ? open.filter(other => other !== index) : [...open, index]);
                onToggle?.(title);
              }}
            >
              <Text style={styles.title} {...renderAutomationIDs(isOpen ? SELECTED_SECTION : SECTION_TITLE)}>
                {title}
              </Text>
              <Graphic
                source={isOpen ? CommonImages.ARROW_UP_GREY : CommonImages.ARROW_DOWN_GREY}
                style={styles.arrow}
              />
            </Press>
            {isOpen &&
              title === doctor.introductionLabel &&
              video.shouldRenderVideoThumbnail('Introduction') &&
              video.renderVideoThumbnail()}
            {isOpen &&
              value.map((text, paragraphIndex) => (
                <RenderHTML key={paragraphIndex} text={text.replace(ENTER_REMOVE_REGEX, ' ')} />
              ))}
          </View>
        );
      })}
      {video.renderVideoPlayer()}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    heading: { ...typography.subhead_bold, marginBottom: 4, color: text.text_heading },
    section: { paddingBottom: 8, borderBottomWidth: 1, borderBottomColor: border.border_default },
    head: {
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 12,
    },
    title: { ...typography.content_semibold, flexShrink: 1, color: text.text_heading },
    arrow: { width: 20, height: 20 },
  });
