import { StackActions } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { openHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import type { ScreenProps } from '@/base/navigation/routes';
import { LoginImages } from '@/base/pictures/loginImages';
import { useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Graphic } from '@/components/images/Graphic';
import { Screen } from '@/components/screen/Screen';
import { LoopingView } from '@/platform/movement';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { verifyEmailWithLink } from '@/server/network/authService';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { LoginButton } from '../components/LoginButton';

interface Result {
  title: TextKey;
  message?: TextKey;
}

async function verify(code: string): Promise<Result> {
  const answer = await sendRequest(verifyEmailWithLink, { params: { token: code } });
  if (answer.emailAlreadyVerified) return { title: 'LoginFlow.alreadyVarified' };
  if (answer.verified) return { title: 'LoginFlow.verifiedSuccessfully' };
  return { title: 'LoginFlow.linkExpired', message: 'LoginFlow.notBeenVerified' };
}

const replaceByTabs = () => navigationRef.dispatch(StackActions.replace('TabBar'));

function goBack() {
  if (navigationRef.canGoBack()) navigationRef.goBack();
  else replaceByTabs();
}

const leave = () => (navigationRef.canGoBack() ? openHome() : replaceByTabs());

/** Opens the profile, where another link can be requested. A guest has to sign in first. */
function openProfile() {
  if (navigationRef.canGoBack()) navigationRef.dispatch(StackActions.popToTop());
  else replaceByTabs();
  // The home has to be open before the app follows the link.
  setTimeout(() => {
    const linkMobile = 'pellio://core/myProfile';
    void openDeepLink(DEEPLINK_FROM.NORMAL, { linkMobile });
  }, 0);
}

/** Placeholder shapes that are shown until the answer arrives. */
function LoadingPlaceholder() {
  const styles = Styles(useTokenizedTheme());
  return (
    <LoopingView frames={breathing} ms={1500} aria-hidden style={styles.content}>
      <View style={[styles.shape, styles.picture, { borderRadius: 56 }]} />
      <View style={[styles.shape, { width: '80%', height: 20 }]} />
      <View style={[styles.shape, { width: '60%', height: 20 }]} />
      <View style={[styles.shape, { width: '85%', height: 48, borderRadius: 12 }]} />
    </LoopingView>
  );
}

const breathing = { '0%': { opacity: 1 }, '50%': { opacity: 0.5 }, '100%': { opacity: 1 } };

/** Opened by the link in an e-mail that confirms the address. Shows whether the address is confirmed. */
export function VerifyEmailViaDeeplink({ route: { params } }: ScreenProps<'VerifyEmailViaDeeplink'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { data: result, isFetching } = useQuery(params?.code ?? '', verify);

  return (
    <Screen header={<WithIconsContainer handleNavigation={goBack} />} style={styles.screen}>
      {isFetching ? (
        <LoadingPlaceholder />
      ) : (
        <View style={styles.content}>
          <Graphic source={LoginImages.EMAIL_ICON} style={styles.picture} />
          {result && (
            <Text accessibilityRole="header" style={styles.title}>
              {t(result.title)}
            </Text>
          )}
          {result?.message && <Text style={styles.message}>{t(result.message)}</Text>}
          <View style={styles.button}>
            {result?.message ? (
              <LoginButton title={t('LoginFlow.goToMyProfile')} onPress={openProfile} />
            ) : (
              <LoginButton title={t('ErrorComponent.backToHome')} onPress={leave} />
            )}
          </View>
        </View>
      )}
    </Screen>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    screen: { paddingTop: 48 },
    content: { alignItems: 'center', gap: 16 },
    shape: { borderRadius: 8, backgroundColor: surface.surface_schedule },
    picture: { width: 112, height: 112 },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    message: { ...typography.content_regular, color: text.text_body, textAlign: 'center' },
    button: { width: '90%', marginTop: 8 },
  });
