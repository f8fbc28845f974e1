/*
 * Explains the referral programme to everyone, and lets a signed-in user get a code, share it and
 * see the rewards. One query supplies the code, the limit and the figures, and is repeated on
 * return to the screen and after each attempt to create a code. Creating one therefore doesn't set
 * the code itself: it appears once the query has read it again. The footer and the body both
 * follow from the user id, the code, the eligibility and the limit, so a change to one of these
 * cases has to be made in both places.
 */
import { useNavigation } from '@react-navigation/native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Gift from 'lucide-react-native/icons/gift';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { analyticsReferralCode, analyticsReferralRewards } from '@/base/analytics/events/referrals';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { goBackOrHome, openHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { CommonImages } from '@/base/pictures/commonImages';
import { lineIcon, mirroredInRTL } from '@/base/pictures/picture';
import { accountHolder, signedInAccount } from '@/base/store/patient';
import { getLocalizedText, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Graphic } from '@/components/images/Graphic';
import { useCurrency } from '@/components/money/useCurrency';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SignInButton } from '@/features/person/shared/SignInButton';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { telecomOf } from '@/server/session/profileEntry';
import { CopyCode } from '../components/CopyCode';
import { InviteActions } from '../components/InviteActions';
import { LimitReached } from '../components/LimitReached';
import { ReferralFigures } from '../components/ReferralFigures';
import { ReferralTerms } from '../components/ReferralTerms';
import { generateReferralCode, getReferralCount, referralEligibilitySelector } from '../data/referrals';
import { useInvitation } from '../logic/useInvitation';

const { REFERRALS } = PharmacyAutomationIds;
/**
 * The icons are made once for the module rather than on each render.
 */
const gift = lineIcon(Gift, { strokeWidth: 1 });
/**
 * The arrow points onward, so it is mirrored where the text runs from right to left.
 */
const forwardIcon = mirroredInRTL(lineIcon(ChevronRight));

/**
 * `as const` keeps the exact text keys, so that `t` gets known keys and not just any string. The
 * order matters: the position gives the number shown, from 1 to 3.
 */
const steps = ['ReferralLanding.step1', 'ReferralLanding.step2', 'ReferralLanding.step3'] as const;

/** Lets the account holder invite friends to the pharmacy with a personal code, and shows the rewards so far. */
export function ReferralLanding({ route: { params = {} } }: ScreenProps<'ReferralLanding'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const currency = useCurrency();
  const user = useSelector(signedInAccount);
  // Only an explicit `false` makes the user ineligible. While the eligibility isn't known the
  // value is undefined, and the button for a code is offered rather than the refusal.
  const isEligible = useSelector(referralEligibilitySelector()) !== false;
  const { userId } = user;
  const holder = useSelector(accountHolder);
  // A guest has no id to ask with, so the query gets null in place of parameters.
  const referralQuery = useQuery(userId ? { userId } : null, async params => {
    const { body = {} } = await sendRequest(getReferralCount, { params, showLoader: false });
    // The default keeps the result an object even if the answer has no body. The button for a code
    // needs that: it is disabled as long as `data` is missing.
    return body;
  });
  // The figures may have changed while the user was on another screen.
  useOnReturn(referralQuery.refetch);
  // Without a code the empty text makes `!code` true, which covers both a query still running and
  // a user who has none. The remaining fields are passed on together as the figures.
  const { referralCode: code = '', limitReached, ...figures } = referralQuery.data ?? {};
  // Both amounts are undefined until the invitation is known. The introduction waits for the two
  // of them but compares with null, so an amount of 0 is still shown.
  const { referrerAmount, referredAmount } = useInvitation().data ?? {};

  // Asks the server to create the code and reports the result as a toast. The code in the answer
  // is used for analytics only; the page gets its code from `referralQuery`. The error is caught
  // here, so the query is repeated in either case and the caller needs no handling of its own.
  const generate = useMutation(async () => {
    // The e-mail address is sent as empty text if the holder isn't loaded or has none.
    const params = { userId, email: (holder && telecomOf(holder, 'email')) ?? '', mobile: user.mobileNumber };
    try {
      const { body } = await sendRequest(generateReferralCode, { params, showLoader: false });
      successToast(getLocalizedText('ReferralLanding.generated'));
      analyticsReferralCode(body?.referralCode);
    } catch {
      errorMessageToast(getLocalizedText('ErrorComponent.errroMessage'));
    }
    // Read the code again even after an error: it may have been created although the answer was lost.
    referralQuery.refetch();
  });

  // Reports the current figures and then opens the list. The code goes along so that the list can
  // offer the invitation before its own answer arrives; it is empty text for a user without one.
  function openReferrals() {
    analyticsReferralRewards(figures);
    // `screen_name` of this screen becomes the `referrer_page` of the next, and the two flags are
    // passed as false if they are missing.
    navigate('MyReferral', {
      referralCode: code,
      isFromDeeplink: params.isFromDeeplink ?? false,
      isFromOrderSuccess: params.isFromOrderSuccess ?? false,
      referrer_page: params.screen_name,
    });
  }

  // A guest can only sign in. A signed-in user without a code sees the button unless known to be
  // ineligible, and it is disabled until the first answer and during a request, so that a code
  // isn't requested before it is known whether one exists. Once the limit is reached, the
  // invitation gets undefined instead of the code, while the body still shows the code, marked as
  // not usable.
  const footer = !userId ? (
    <SignInButton referrerPage="referral landing" />
  ) : (
    <>
      {!code && isEligible && (
        <ThemedSubmitButton
          title={t('ReferralLanding.getCode')}
          disabled={!referralQuery.data || generate.isPending}
          onPress={() => void generate.mutateAsync()}
          textAutomationID={renderAutomationIDs(REFERRALS.GENERATE_COUPON_BUTTON)}
        />
      )}
      <InviteActions code={limitReached ? undefined : code} amount={referredAmount} />
    </>
  );
  return (
    <Screen
      style={styles.page}
      header={
        <HeaderWithIcons
          headerTitle={t('ReferralLanding.title')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={params.isFromOrderSuccess ? openHome : goBackOrHome}
        />
      }
      footer={footer}
    >
      <View style={styles.banner} {...renderAutomationIDs(REFERRALS.REFERRAL_LANDING_BANNER)}>
        <Graphic
          source={gift}
          style={styles.gift}
          {...renderAutomationIDs(REFERRALS.REFERRAL_BANNER_IMAGE)}
        />
        {referrerAmount != null && referredAmount != null && (
          <Text style={styles.intro} {...renderAutomationIDs(REFERRALS.REFERRAL_BANNER_TEXT_1)}>
            {t('ReferralLanding.intro', {
              referrer: getPriceWithCurrency(referrerAmount, currency),
              referred: getPriceWithCurrency(referredAmount, currency),
            })}
          </Text>
        )}
      </View>
      <View style={styles.steps} {...renderAutomationIDs(REFERRALS.STEPS_CONTAINER)}>
        {steps.map((step, index) => (
          <View key={step} style={styles.step}>
            <Text style={styles.number}>{index + 1}</Text>
            <Text style={styles.text}>{t(step)}</Text>
          </View>
        ))}
      </View>
      {!!userId && (
        <QueryBody query={referralQuery}>
          {() => (
            <>
              {!!code && <CopyCode code={code} isUsable={!limitReached} />}
              {!!limitReached && <LimitReached />}
              {!code && !isEligible && (
                <Text style={styles.text} {...renderAutomationIDs(REFERRALS.INELIGIBILITY_MESSAGE)}>
                  {t('ReferralLanding.notEligible')}
                </Text>
              )}
              <Press
                onPress={openReferrals}
                pressedOpacity={0.6}
                style={styles.figures}
                {...renderAutomationIDs(REFERRALS.STATS_CONTAINER)}
              >
                <ReferralFigures {...figures} />
                <View style={styles.way} {...renderAutomationIDs(REFERRALS.RIGHT_ARROW_BUTTON)}>
                  <Text style={styles.see}>{t('ReferralLanding.see')}</Text>
                  <Graphic
                    source={forwardIcon}
                    style={styles.arrow}
                    {...renderAutomationIDs(REFERRALS.RIGHT_ARROW_ICON)}
                  />
                </View>
              </Press>
            </>
          )}
        </QueryBody>
      )}
      <View>
        <Text style={styles.note} {...renderAutomationIDs(REFERRALS.APPLICATION_DISCLAIMER)}>
          {t('ReferralLanding.inApp')}
        </Text>
        <ReferralTerms />
      </View>
    </Screen>
  );
}

/**
 * `number` is a circle: the radius of 14 is half of the 28 by 28 box, and the line height of 28
 * centres the digit vertically. `text` may shrink, so that a long step wraps beside its number
 * instead of running out of the row.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    page: { gap: 20 },
    banner: {
      alignItems: 'center',
      gap: 12,
      padding: 24,
      borderRadius: 16,
      backgroundColor: surface.surface_primary_lighter,
    },
    gift: { width: 88, height: 88, tintColor: text.action },
    intro: { ...typography.subhead_bold, textAlign: 'center', color: text.text_heading },
    steps: { gap: 12 },
    step: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    number: {
      ...typography.content_bold,
      width: 28,
      height: 28,
      lineHeight: 28,
      borderRadius: 14,
      overflow: 'hidden',
      textAlign: 'center',
      color: text.action,
      backgroundColor: surface.surface_primary_lighter,
    },
    text: { ...typography.content_regular, flexShrink: 1, color: text.text_heading },
    note: { ...typography.footer_medium, textAlign: 'center', color: text.text_body },
    figures: { gap: 4 },
    way: { minHeight: 36, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
    see: { ...typography.content_bold, color: text.action },
    arrow: { width: 18, height: 18, tintColor: text.action },
  });
