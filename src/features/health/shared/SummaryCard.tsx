/*
 * Condenses a health profile into a small card: body mass index, known facts and an invitation to
 * fill in the rest. The summary is a list of items, from which getData picks one by name; getFacts
 * turns the picked values into label and text pairs and drops unknown ones. hasSummary uses the
 * same two sources as the card, facts and invitation, so a change to either affects both the
 * content and the decision whether there is any.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { DONT_KNOW } from '@/base/constants/health';
import { accountHolder } from '@/base/store/patient';
import { getLocalizedText, useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ScreenReaderText } from '@/components/visibility/ScreenReaderText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { HealthProfileSummary, SummaryItem } from '../data/healthProfile';
import { formatBloodGroup } from '../logic/formatBloodGroup';
import { countsAsAdult } from '../logic/useIsAdult';
import { BodyMassIndex } from '../profile/components/BodyMassIndex';
import { openTarget } from '../profile/logic/feedTargets';
import { invitationFor } from '../profile/logic/invitation';

/**
 * Joins the fields of two different items, body measurement and blood group, so all are optional.
 * The type is a cast in getData and nothing checks it at runtime.
 */
interface Facts {
  height?: number | string;
  weight?: number | string;
  bmi?: number | string;
  bloodGroup?: string;
  rhesusFactor?: string;
}

/**
 * An item that is absent and one whose data is null both give an empty object, so callers can
 * destructure the result without a check.
 */
const getData = (summary: HealthProfileSummary, name: SummaryItem['item']) =>
  (summary.find(({ item }) => item === name)?.data ?? {}) as Facts;

/** Height, weight and blood group, as far as they are known. */
function getFacts(summary: HealthProfileSummary): [name: TextKey, value: string][] {
  const { height, weight } = getData(summary, 'BODY_MEASUREMENT');
  const { bloodGroup, rhesusFactor } = getData(summary, 'BLOOD_GROUP');
  // An unknown value becomes false here, and so does 0 or an empty text. A weight of 34 becomes
  // "34 kg" in English. The user's answer that they don't know their blood group is stored as a
  // value, so it needs its own comparison.
  const facts: [TextKey, string | false][] = [
    ['HealthSummary.height', !!height && getLocalizedText('HealthSummary.cm', { value: height })],
    ['HealthSummary.weight', !!weight && getLocalizedText('HealthSummary.kg', { value: weight })],
    [
      'HealthSummary.bloodGroup',
      !!bloodGroup && bloodGroup !== DONT_KNOW && formatBloodGroup(bloodGroup, rhesusFactor),
    ],
  ];
  // The type predicate tells TypeScript what the filter guarantees: the remaining pairs have a
  // text as their second part.
  return facts.filter((fact): fact is [TextKey, string] => !!fact[1]);
}

/** Summarizes the account holder's health profile. For an empty profile it only invites the user to fill it in. */
export function SummaryCard({ summary }: { summary: HealthProfileSummary }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Kept apart from the facts, because it has its own component and is shown for adults alone.
  const { bmi } = getData(summary, 'BODY_MEASUREMENT');
  // The age comes from the account holder and not from the active family member, as the summary is
  // the account holder's.
  const patient = useSelector(accountHolder);
  const facts = getFacts(summary);
  // Also passed to openTarget as a feed of one card, so the press takes the same path as a card in
  // the carousel.
  const invitation = invitationFor(summary);
  return (
    <SensitiveView style={styles.card}>
      {!!bmi && countsAsAdult(patient?.birthDate) && <BodyMassIndex bmi={bmi} />}
      {!!facts.length && (
        <View style={styles.facts}>
          {facts.map(([name, value]) => (
            <ScreenReaderText key={name} text={`${t(name)}: ${value}`} style={styles.fact}>
              <Text style={styles.name}>{t(name)}</Text>
              <Text style={styles.value}>{value}</Text>
            </ScreenReaderText>
          ))}
        </View>
      )}
      {!!invitation && (
        <Press
          pressedOpacity={0.6}
          onPress={() => openTarget(invitation, [invitation], summary)}
          style={styles.invitation}
        >
          <Text style={styles.invitationText}>
            {t(invitation.kind === 'NHP' ? 'HealthFeed.begin' : 'HealthFeed.complete')}
          </Text>
        </Press>
      )}
    </SensitiveView>
  );
}

/** Whether the card has anything to show. */
export const hasSummary = (summary: HealthProfileSummary) =>
  getFacts(summary).length > 0 || !!invitationFor(summary);

/**
 * The facts wrap onto a new row if long translations or large fonts need the space. The invitation
 * is plain text, so its minimum height of 44 gives it a touch area that is large enough.
 */
const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      gap: 16,
      marginHorizontal: 16,
      padding: 16,
      borderWidth: 1,
      borderRadius: 16,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    facts: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12, columnGap: 32 },
    fact: { gap: 2 },
    name: { ...typography.footer_medium, color: text.text_body },
    value: { ...typography.subhead_bold, color: text.text_heading },
    invitation: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
    invitationText: { ...typography.content_bold, color: text.action },
  });
