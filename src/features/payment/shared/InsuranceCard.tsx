/*
 * Shows one insurance card from the values that readCoverage derives from the record. The status
 * picks the coloured tag and the wording of the date, while a comparison with today decides
 * whether the date may be shown at all. The default tag is independent of both, so a card can
 * carry two tags, one or none.
 */
import { StyleSheet, Text, View } from 'react-native';
import { INSURANCE_STATUS } from '@/base/constants/payments';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { VisitAutomationIds } from '@/components/automation/visitIds';
import { useToday } from '@/components/booking/useToday';
import { LeftToRight } from '@/components/fields/LeftToRight';
import { Tag } from '@/components/status/Tag';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { Coverage } from '../data/insurance';
import { readCoverage } from './readCoverage';

const { INSURANCE_DETAILS, VALIDITY_ICON } = AutomationIds.CHECKOUT;

/**
 * These values serve as the keys of the tags below and are compared with the card's status, so
 * both uses have to take them from the same constant.
 */
const { VALID, EXPIRED, PENDING } = INSURANCE_STATUS;

/** An insurance card: its name and number, whether it is valid, and until when. */
export function InsuranceCard({ card }: { card: Coverage }) {
  const t = useText();
  const today = useToday();
  const styles = Styles(useTokenizedTheme());
  // What remains in coverage are the flags: isCovered, isDefault and isOfEmiratesId. The last one
  // replaces the name with a fixed text, but the number still appears if there is one.
  const { name, number, expiry, lastDay, status, ...coverage } = readCoverage(card);
  // Built on each render, because the texts depend on the translation and the colours on the
  // theme.
  const tags: Record<string, { text: string; icon: typeof CommonImages.IC_PENDING; style: object }> = {
    [VALID]: { text: t('InsuranceStatus.valid'), icon: CommonImages.IC_VERIFIED, style: styles.valid },
    [EXPIRED]: { text: t('InsuranceStatus.expired'), icon: CommonImages.INFO_RED, style: styles.expired },
    [PENDING]: { text: t('InsuranceStatus.pending'), icon: CommonImages.IC_PENDING, style: styles.pending },
  };
  // Undefined for a status other than these three, although the Record type doesn't say so. The
  // check before the tag is rendered must therefore stay; without it, such a status would crash
  // the card.
  const tag = tags[status];
  const isExpired = status === EXPIRED;
  const until = t(isExpired ? 'SelectInsuranceProvider.ExpiredOn' : 'SelectInsuranceProvider.ExpiresOn');
  // Worked out for any status, but shown only for a valid card: an expired or pending one says
  // nothing about cover.
  const cover = t(coverage.isCovered ? 'InsuranceCard.covered' : 'InsuranceCard.notCovered');
  // While a renewed card is being checked, its record may still contain the old expiry date.
  const isDateOver = !isExpired && lastDay < today;
  // The filter drops the parts that don't apply, so the separator only appears between two real
  // ones. A valid card whose last day is today shows its cover and the date, as the comparison is
  // strict. A pending card whose last day was yesterday has neither, and the whole line is left
  // out. An expired card skips the comparison and keeps its past date, worded as "expired on".
  const details = [status === VALID && cover, expiry && !isDateOver && `${until} ${expiry}`].filter(Boolean);
  return (
    <View style={styles.card} {...renderAutomationIDs(INSURANCE_DETAILS)}>
      <View style={styles.line}>
        <SensitiveView style={styles.texts}>
          <Text style={styles.name} {...renderAutomationIDs(VisitAutomationIds.INSURANCE.NAME)}>
            {coverage.isOfEmiratesId ? t('InsuranceCard.ofEmiratesId') : name}
          </Text>
          {!!number && (
            <LeftToRight>
              <Text style={styles.number}>{number}</Text>
            </LeftToRight>
          )}
        </SensitiveView>
        <View style={styles.tags}>
          {tag && (
            <Tag
              text={tag.text}
              leftImage={tag.icon}
              imageID={VALIDITY_ICON}
              style={[styles.tag, tag.style]}
              textStyle={styles.tagText}
              {...renderAutomationIDs(VisitAutomationIds.INSURANCE.VALIDITY)}
            />
          )}
          {coverage.isDefault && (
            <Tag
              text={t('MyPayments.Default')}
              style={[styles.tag, styles.default]}
              textStyle={styles.tagText}
            />
          )}
        </View>
      </View>
      {details.length > 0 && (
        <Text style={[styles.detail, isExpired && styles.over]}>{details.join(' · ')}</Text>
      )}
    </View>
  );
}

const Styles = ({ colors, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 8 },
    line: { flexDirection: 'row', gap: 12 },
    texts: { flex: 1, gap: 2 },
    name: { ...typography.content_bold, color: text.text_heading },
    number: { ...typography.content_regular, color: text.text_body },
    tags: { alignItems: 'flex-end', gap: 4 },
    tag: { alignSelf: 'flex-end', gap: 4 },
    valid: { backgroundColor: colors.status_success_50 },
    expired: { backgroundColor: colors.status_error_50 },
    pending: { backgroundColor: colors.status_alert_50 },
    default: { backgroundColor: surface.surface_primary_light },
    tagText: { ...typography.footer_bold, color: text.text_heading },
    detail: { ...typography.footer_medium, color: text.text_body },
    over: { color: text.caution_action },
  });
