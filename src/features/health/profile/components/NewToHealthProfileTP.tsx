/*
 * Shows a banner that opens the onboarding wizard, unless the account holder has dismissed it. The
 * stored dismissal is read through a query, and the close button writes it and then refetches that
 * query, which makes the banner disappear. With `canClose`, the banner also checks the health
 * summary first and gets the close button and the spacing for a screen with other content.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { CommonImages } from '@/base/pictures/commonImages';
import { accountHolderId } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { useQuery } from '@/server/network/useQuery';
import { isNewToProfile } from '../../shared/summaryRules';
import { useHealthSummary } from '../../shared/useHealthSummary';
import { isDismissed, dismiss } from '../logic/hints';

interface Props {
  /** Lets the user hide the invitation. This is for screens with another topic. */
  canClose?: boolean;
}

/** Invites users without any answers to the first questions. */
export function NewToHealthProfileTP({ canClose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  // Dismissals are kept for the account holder, whichever family member is active at the moment.
  const userId = useSelector(accountHolderId);
  // The summary serves two purposes: the check below and the starting data for the wizard. Without
  // `canClose`, the banner doesn't wait for it, so the wizard may be opened with an undefined
  // summary.
  const { data: summary } = useHealthSummary();
  const dismissedQuery = useQuery(userId, id => isDismissed('invitation', id));
  // While the query is loading, `data` is undefined, and after a dismissal it is true. Both must
  // hide the banner. A test for true alone would let a dismissed banner flash up during loading.
  if (dismissedQuery.data !== false) return null;
  // The dashboard has already checked that the profile is new. Other screens haven't.
  if (canClose && !(summary && isNewToProfile(summary))) return null;
  // The refetch has to wait until `dismiss` has finished, or it could read the old state and leave
  // the banner in place.
  return (
    <View style={canClose && styles.amongOthers}>
      <Press
        onPress={() => navigate('OnboardingWizard', { summary })}
        pressedOpacity={0.7}
        style={[styles.banner, canClose && styles.besideCross]}
      >
        <Text style={styles.title}>{t('HealthFeed.begin')}</Text>
        <Text style={styles.text}>{t('HealthProfile.beginHint')}</Text>
      </Press>
      {canClose && (
        <Press
          onPress={() => void dismiss('invitation', userId).then(dismissedQuery.refetch)}
          accessibilityLabel={t('HealthProfile.hideInvitation')}
          pressedOpacity={0.6}
          style={styles.close}
        >
          <Graphic source={CommonImages.CLOSE} style={styles.cross} />
        </Press>
      )}
    </View>
  );
}

/**
 * The cross is drawn at 16 points, but its press area is 44 wide and lies 4 from the edge.
 * `besideCross` therefore keeps 48 free (44 + 4), so that the text doesn't run beneath it. `end`
 * and `paddingEnd` switch sides together in right-to-left layouts.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    banner: { gap: 4, padding: 16, borderRadius: 16, backgroundColor: surface.surface_primary },
    amongOthers: { marginTop: 16 },
    besideCross: { paddingEnd: 48 },
    close: {
      position: 'absolute',
      top: 4,
      end: 4,
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
    },
    cross: { width: 16, height: 16, tintColor: text.button_action },
    title: { ...typography.subhead_bold, color: text.button_action },
    text: { ...typography.content_regular, color: text.button_action },
  });
