/*
 * Reads the member's card number and coupons in one query and shows them, or else the way to link
 * the account. The same answer can be an object, which is a membership, or a text, which is a
 * message for a toast; the rendering below follows from that difference. Loading and failure take
 * up the page only while there is no data, so a repeated query leaves the earlier content in
 * place. After linking, the query is run again and its new answer replaces the linking block.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { dateAndTimeFormat } from '@/base/helpers/dates';
import { CommonImages } from '@/base/pictures/commonImages';
import { signedInAccount } from '@/base/store/patient';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { LoadingBody } from '@/components/screen/QueryBody';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast } from '@/server/network/toasts';
import { useQuery } from '@/server/network/useQuery';
import { MembershipCard } from '../components/MembershipCard';
import { PointsPage } from '../components/PointsPage';
import { getLoyaltyOffers, type Coupon } from '../data/loyalty';
import { SecurePoints } from '../shared/SecurePoints';

/** The membership card for the pharmacy, and the member's offers. */
export function LoyaltyHomeView() {
  const t = useText();
  const { userId: patientId } = useSelector(signedInAccount);
  // Only `data` is kept of the answer and the status is dropped, so the type of `data` alone has
  // to tell a member from a message.
  const offersQuery = useQuery({ patientId }, async params => {
    const { data } = await sendRequest(getLoyaltyOffers, { params, showLoader: false });
    return data;
  });
  const errorMessage = typeof offersQuery.data === 'string' ? offersQuery.data : undefined;
  const membership = typeof offersQuery.data === 'object' ? offersQuery.data : undefined;
  // Waits for the query to finish without an error, since a missing membership means nothing
  // before that. A text answer counts as unlinked too: the user then sees its toast and the
  // linking block together.
  const isUnlinked = !membership && !offersQuery.isFetching && !offersQuery.error;
  // The defaults let the code below run without a membership. An empty `couponList` alone doesn't
  // bring up the text about no offers, which needs a membership as well.
  const { couponList = [], cardNumber } = membership ?? {};
  useEffect(() => {
    // Runs when the text changes, so rendering again with the same message shows no second toast.
    if (errorMessage) errorMessageToast(errorMessage);
  }, [errorMessage]);
  return (
    <PointsPage title={t('LoyaltySecure.velmoSecure')}>
      {offersQuery.isFetching && !offersQuery.data && <LoadingBody />}
      {offersQuery.error && !offersQuery.data && (
        <>
          <SecurePoints screenName="loyalty_home" isDisabled />
          <PlaceholderView
            image={CommonImages.SOMETHING_WENT_WRONG}
            title={t('LoyaltySecure.alertMsg')}
            enableButton
            buttonTitle={t('Screen.retry')}
            onPressButton={offersQuery.refetch}
          />
        </>
      )}
      {/* There are no offers until the account is linked to the programme. */}
      {isUnlinked && <SecurePoints screenName="loyalty_home" isDisabled onLinked={offersQuery.refetch} />}
      {!!cardNumber && <MembershipCard number={String(cardNumber)} />}
      {membership &&
        (couponList.length ? (
          <View>
            {couponList.map((coupon, index) => (
              <Offer key={index} coupon={coupon} isLast={index === couponList.length - 1} />
            ))}
          </View>
        ) : (
          <PlaceholderView
            title={t('LoyaltySecure.noOffers')}
            description={t('LoyaltySecure.noOffersText')}
          />
        ))}
    </PointsPage>
  );
}

/**
 * Draws one coupon as a row. `isLast` leaves out the dividing line: of three coupons, those with
 * index 0 and 1 have one and index 2 has none. A coupon without `validTo` gets no line for its
 * date.
 */
function Offer({ coupon, isLast }: { coupon: Coupon; isLast: boolean }) {
  const styles = Styles(useTokenizedTheme());
  const { imageUrl, campaignName, campaignDesc, validTo } = coupon;
  return (
    <View style={[styles.offer, !isLast && styles.line]}>
      <View style={styles.frame}>
        <Graphic source={imageUrl} resizeMode="stretch" style={StyleSheet.absoluteFill} />
      </View>
      <View style={styles.texts}>
        <Text style={styles.title}>{preventLineBreaks(campaignName)}</Text>
        <Text numberOfLines={2} style={styles.text}>
          {preventLineBreaks(campaignDesc)}
        </Text>
        {!!validTo && (
          <Text style={styles.text}>{`Valid till: ${dateAndTimeFormat(validTo, 'DD-MM-YYYY')}`}</Text>
        )}
      </View>
    </View>
  );
}

/**
 * `frame` fixes the picture at 82 by 82 and clips it to the rounded corners, because the picture
 * itself is stretched over the whole frame. `texts` takes the rest of the row's width.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    offer: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
    line: { borderBottomWidth: 1, borderBottomColor: border.border_default },
    frame: {
      width: 82,
      height: 82,
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
    },
    texts: { flex: 1, gap: 4 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
