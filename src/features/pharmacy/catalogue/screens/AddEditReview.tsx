import { StyleSheet, Text, View } from 'react-native';
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { useScrollToField } from '@/components/fields/useScrollToField';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Graphic } from '@/components/images/Graphic';
import { StarRating } from '@/components/ratings/StarRating';
import { Screen } from '@/components/screen/Screen';
import { LiveView } from '@/components/visibility/LiveView';
import { useReviewForm } from '../logic/useReviewForm';

/** The form for a review of a product: stars, a title and an optional text. */
export function AddEditReview({ route: { params } }: ScreenProps<'AddEditReviewScreen'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { productData: product, response, callReview } = params;
  const { fields, change, isChanged, errors, isSending, submit } = useReviewForm(
    product,
    response,
    callReview,
  );
  const { scroll, getFieldProps, scrollToField } = useScrollToField<'stars' | 'title'>();
  return (
    <Screen
      scrollViewRef={scroll}
      header={<WithIconsContainer title={t('Reviews.own')} handleNavigation={goBackOrHome} />}
      footer={
        <ThemedSubmitButton
          title={t('Reviews.send')}
          isBusy={isSending}
          onPress={() => scrollToField(submit())}
        />
      }
      style={styles.form}
    >
      <View style={styles.product}>
        <View style={styles.frame}>
          <Graphic source={product.small_image} style={styles.picture} />
        </View>
        <Text style={styles.name}>{preventLineBreaks(product.name ?? product.productName ?? '')}</Text>
      </View>
      <View {...getFieldProps('stars')}>
        <Text style={styles.question}>{t('Reviews.howGood')}</Text>
        <StarRating label={t('Reviews.howGood')} answer={fields.stars} onClick={stars => change({ stars })} />
        <LiveView>{errors.stars && <Text style={styles.fault}>{t('Reviews.starsMissing')}</Text>}</LiveView>
      </View>
      <View {...getFieldProps('title')}>
        <FloatingInputText
          title={t('Reviews.reviewTitle')}
          textValue={fields.title}
          onChangeText={title => change({ title })}
          maxLength={80}
          isError={errors.title}
          errorMessage={errors.title ? t('Reviews.titleMissing') : undefined}
        />
      </View>
      <FloatingInputText
        title={t('Reviews.text')}
        textValue={fields.text}
        onChangeText={text => change({ text })}
        maxLength={1000}
        multiline
      />
      <CheckBoxRow
        label={t('Reviews.anonymous')}
        isOn={fields.isAnonymous}
        onChange={() => change({ isAnonymous: !fields.isAnonymous })}
      />
      <LeaveConfirmation isUnsaved={isChanged && !isSending} />
    </Screen>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    form: { gap: 20 },
    product: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    frame: {
      width: 70,
      height: 70,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
    },
    picture: { width: 50, height: 50 },
    name: { ...typography.subhead_bold, flex: 1, color: text.text_heading },
    question: { ...typography.subhead_bold, color: text.text_heading },
    fault: { ...typography.footer_medium, color: text.caution_action },
  });
