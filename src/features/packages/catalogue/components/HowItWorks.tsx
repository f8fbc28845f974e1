import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Graphic } from '@/components/images/Graphic';
import { Section } from '@/components/screen/Section';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getPackageStaticContent } from '../../data/packages';

const { PACKAGES } = AutomationIds;
const readGuide = () => sendRequest(getPackageStaticContent, { showLoader: false });

/** The benefits of packages, and the steps from the purchase to the results. Shows nothing until both are loaded. */
export function HowItWorks() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { steps = [], points = [] } = useQuery({}, readGuide).data ?? {};
  return (
    <>
      {points.length > 0 && (
        <View style={styles.points}>
          {points.map(({ imgUrl, text }, index) => (
            <View key={index} style={styles.point}>
              <Graphic
                source={imgUrl}
                style={styles.sign}
                {...renderAutomationIDs(`${PACKAGES.USP_ITEM_ICON}-${index}`)}
              />
              <Text style={styles.pointText} {...renderAutomationIDs(`${PACKAGES.USP_ITEM_TEXT}-${index}`)}>
                {preventLineBreaks(text)}
              </Text>
            </View>
          ))}
        </View>
      )}
      {steps.length > 0 && (
        <Section title={t('PackageDetails.howItWorks')} titleID={PACKAGES.HOW_MODAL_TITLE}>
          {steps.map(({ imgUrl, text, subText }, index) => (
            <View key={index} style={styles.step}>
              <Graphic
                source={imgUrl}
                style={styles.picture}
                {...renderAutomationIDs(`${PACKAGES.HOW_ITEM_ICON}-${index}`)}
              />
              <View style={styles.texts}>
                <Text style={styles.title} {...renderAutomationIDs(`${PACKAGES.HOW_ITEM_TEXT}-${index}`)}>
                  {preventLineBreaks(text)}
                </Text>
                {!!subText && (
                  <Text style={styles.text} {...renderAutomationIDs(`${PACKAGES.HOW_ITEM_SUBTEXT}-${index}`)}>
                    {preventLineBreaks(subText)}
                  </Text>
                )}
              </View>
            </View>
          ))}
        </Section>
      )}
    </>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    points: {
      flexDirection: 'row',
      gap: 8,
      padding: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
    point: { flex: 1, alignItems: 'center', gap: 8 },
    sign: { width: 32, height: 32 },
    pointText: { ...typography.footer_medium, color: text.text_heading, textAlign: 'center' },
    step: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    picture: { width: 48, height: 48 },
    texts: { flex: 1 },
    title: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
