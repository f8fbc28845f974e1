/*
 * Draws a card for one referral: picture, name and number, then a status tag with an explanation,
 * the coupon code and the expiry date. The status controls most of it: it selects the texts, the
 * colour of the tag, whether the code counts as usable and whether the date is shown. Parts that
 * depend on missing data are left out, so a card can consist of little more than its head.
 */
import { StyleSheet, Text, View } from 'react-native';
import { dateFormatToDMMMYYYY } from '@/base/helpers/dates';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { LeftToRight } from '@/components/fields/LeftToRight';
import { Graphic } from '@/components/images/Graphic';
import { Tag } from '@/components/status/Tag';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { Referral } from '../data/referrals';
import { CopyCode } from './CopyCode';
import { InfoButton } from './InfoButton';

const { REFERRALS } = PharmacyAutomationIds;
/**
 * Used as a key of the texts, as the test for a usable code and in the choice of colour, so that
 * these three can't drift apart.
 */
const SUCCESSFUL = 'SUCCESSFUL';

/** The name and the description of each status. */
const states: Record<string, { name: TextKey; description: TextKey } | undefined> = {
  PENDING: { name: 'ReferralLanding.pending', description: 'ReferralLanding.aboutPending' },
  [SUCCESSFUL]: { name: 'ReferralLanding.successfulLc', description: 'ReferralLanding.aboutSuccessful' },
  REDEEMED: { name: 'ReferralLanding.redeemed', description: 'ReferralLanding.aboutRedeemed' },
  EXPIRED: { name: 'ReferralLanding.expired', description: 'ReferralLanding.aboutExpired' },
};

/** A friend who has used the code, and the reward for this. Each reward can be used once. */
export function ReferralTransactionStatusCard({ referral }: { referral: Referral }) {
  const t = useText();
  // A missing status becomes an empty string, which matches no entry in `states`. The card then
  // has no tag and no info button, and the code is not usable.
  const { name, mobile, imageUrl, status = '', couponCode, expiryDate } = referral;
  // Only this status makes the code usable. A redeemed or expired referral still shows its code,
  // but passes `isUsable` as false and hides the expiry date.
  const isUsable = status === SUCCESSFUL;
  const styles = Styles(useTokenizedTheme(), status);
  // The service may send a status that isn't listed. The result is then undefined, and the check
  // of `state` below leaves out the tag and the info button together.
  const state = states[status];
  // The whole card is inside the SensitiveView because it shows another person's name, number and
  // picture. In the photo, the order matters: the figure comes first and the friend's picture is
  // laid over it, so the figure is what remains visible when there is no picture.
  return (
    <SensitiveView style={styles.card} {...renderAutomationIDs(REFERRALS.INDIVIDUAL_TRANSACTION_CONTAINER)}>
      <View style={styles.head}>
        <View style={styles.photo} {...renderAutomationIDs(REFERRALS.REFERRED_USER_PROFILE_PICTURE)}>
          <Graphic source={ProfileImages.PERSON} style={styles.figure} />
          <Graphic source={imageUrl} resizeMode="cover" style={StyleSheet.absoluteFill} />
        </View>
        <View style={styles.texts}>
          <Text style={styles.name} {...renderAutomationIDs(REFERRALS.REFERRED_USER_NAME)}>
            {name}
          </Text>
          <LeftToRight>
            <Text style={styles.text} {...renderAutomationIDs(REFERRALS.REFERRED_USER_MASKED_MOBILE_NUMBER)}>
              {mobile}
            </Text>
          </LeftToRight>
        </View>
        {state && (
          <>
            <Tag
              text={t(state.name)}
              style={styles.state}
              textStyle={styles.stateText}
              {...renderAutomationIDs(REFERRALS.REFERRAL_TRANSACTION_STATUS)}
            />
            <InfoButton title={t(state.name)} text={t(state.description)} />
          </>
        )}
      </View>
      {!!couponCode && <CopyCode code={couponCode} isUsable={isUsable} />}
      {isUsable && !!expiryDate && (
        <Text style={styles.text} {...renderAutomationIDs(REFERRALS.EXPIRY_DATE)}>
          {t('ReferralLanding.validTill', { date: dateFormatToDMMMYYYY(expiryDate) })}
        </Text>
      )}
    </SensitiveView>
  );
}

/**
 * The status is a parameter because the background of the tag depends on it: SUCCESSFUL gets the
 * success colour, PENDING the alert colour, and the others, such as REDEEMED and EXPIRED, a
 * neutral one. The photo is a circle because its radius of 18 is half of its 36 points, and
 * `overflow` cuts the friend's picture to that shape.
 */
const Styles = ({ border, colors, text, typography }: TokenizedTheme, status: string) =>
  StyleSheet.create({
    card: {
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
    head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    photo: {
      width: 36,
      height: 36,
      alignItems: 'center',
      justifyContent: 'center',
      overflow: 'hidden',
      borderRadius: 18,
      backgroundColor: colors.primary_100,
    },
    figure: { width: 20, height: 20 },
    texts: { flex: 1, gap: 2 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.footer_medium, color: text.text_body },
    state: {
      alignSelf: 'center',
      backgroundColor:
        status === SUCCESSFUL
          ? colors.status_success_50
          : status === 'PENDING'
            ? colors.status_alert_50
            : colors.neutral_100,
    },
    stateText: { ...typography.footer_bold, color: text.text_heading },
  });
