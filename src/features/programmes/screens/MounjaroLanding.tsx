import ClipboardCheck from 'lucide-react-native/icons/clipboard-check';
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import Video from 'lucide-react-native/icons/video';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { lineIcon } from '@/base/pictures/picture';
import { accountHolder } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { LinearGradientView } from '@/components/sheets/LinearGradientView';
import { Consent } from '@/features/person/shared/Consent';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { useWeightVisit } from '../logic/useWeightVisit';

const steps = [
  [lineIcon(Video), 'WeightProgramme.talk'],
  [lineIcon(ClipboardCheck), 'WeightProgramme.prescribe'],
  [lineIcon(ShoppingCart), 'WeightProgramme.collect'],
] as const;

/** Explains how a patient without a prescription gets a medicine for losing weight, and opens the video visit. */
export function MounjaroLanding({ route: { params = {} } }: ScreenProps<'MounjaroLanding'>) {
  const t = useText();
  const tokens = useTokenizedTheme();
  const styles = Styles(tokens);
  const [isAgreed, setIsAgreed] = useState(false);
  const [hasTried, setHasTried] = useState(false);
  const visit = useWeightVisit(params);
  const patientName = useSelector(accountHolder)?.name?.[0]?.text;

  function openVisit() {
    setHasTried(true);
    if (isAgreed) void visit.mutateAsync();
  }

  return (
    <LinearGradientView
      colors={[tokens.colors.secondary_50, tokens.surface.surface_card]}
      style={styles.ground}
    >
      <Screen
        isTransparent
        header={<WithIconsContainer title={t('WeightProgramme.title')} handleNavigation={goBackOrHome} />}
        style={styles.content}
        footer={
          <ThemedSubmitButton
            title={t('WeightProgramme.proceed')}
            disabled={visit.isPending}
            onPress={openVisit}
          />
        }
      >
        <View style={styles.head}>
          <View style={styles.texts}>
            <Text accessibilityRole="header" style={styles.title}>
              {t('WeightProgramme.heading')}
            </Text>
            <Text style={styles.text}>{t('WeightProgramme.intro')}</Text>
          </View>
          <Graphic source={DoctorImages.DOCTOR_PLACEHOLDER} style={styles.picture} />
        </View>
        <View style={styles.steps}>
          {steps.map(([icon, text]) => (
            <View key={text} style={styles.step}>
              <View style={styles.disc}>
                <Graphic source={icon} style={styles.icon} />
              </View>
              <Text style={[styles.text, styles.texts]}>{t(text)}</Text>
            </View>
          ))}
        </View>
        <View style={styles.card}>
          {!!patientName && (
            <SensitiveView>
              <Text style={styles.text}>{t('WeightProgramme.patient', { name: patientName })}</Text>
            </SensitiveView>
          )}
          <Text style={styles.text}>{t('WeightProgramme.consultation')}</Text>
          <Consent
            isAgreed={isAgreed}
            isMissing={hasTried && !isAgreed}
            onChange={setIsAgreed}
            pellioCategory={GA_APPOINTMENTS.DOCTOR_CONSULT}
          />
        </View>
      </Screen>
    </LinearGradientView>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    ground: { flex: 1 },
    content: { gap: 24 },
    head: { flexDirection: 'row', alignItems: 'center', gap: 16 },
    texts: { flex: 1, gap: 8 },
    title: { ...typography.large_title_bold, color: text.text_heading },
    text: { ...typography.subhead_regular, color: text.text_body },
    picture: { width: 96, height: 96 },
    steps: { gap: 16 },
    step: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    disc: {
      width: 40,
      height: 40,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 20,
      backgroundColor: surface.surface_primary_lighter,
    },
    icon: { width: 22, height: 22, tintColor: text.action },
    card: {
      gap: 4,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
  });
