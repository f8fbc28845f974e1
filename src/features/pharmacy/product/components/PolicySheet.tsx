import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { RenderHTML } from '@/components/html/RenderHTML';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';

export interface Policy {
  title: string;
  text: string;
  /** A page or a screen with more information. */
  link?: string;
  /** Automation ids. Without one, the id is derived from the text. */
  ids?: { title?: string; text?: string };
}

interface Props {
  /** The sheet is open if there is a policy. */
  policy?: Policy;
  onClose: () => void;
}

/** The sheet with the full text of a policy. */
export function PolicySheet({ policy, onClose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  function readMore({ link: linkMobile, title }: Policy) {
    onClose();
    void openDeepLink(DEEPLINK_FROM.NORMAL, { linkMobile, title, notToMoveOnHome: true });
  }
  return (
    <BottomModal visible={!!policy} onClose={onClose} customPadding={styles.sheet}>
      {policy && (
        <>
          <OverlayTitle
            style={styles.title}
            {...renderAutomationIDs(policy.ids?.title ?? removeSpace(policy.title))}
          >
            {policy.title}
          </OverlayTitle>
          <View {...renderAutomationIDs(policy.ids?.text)}>
            <RenderHTML text={policy.text} />
          </View>
          {!!policy.link && (
            <Press
              accessibilityRole="link"
              onPress={() => readMore(policy)}
              pressedOpacity={0.6}
              style={styles.more}
            >
              <Text style={styles.link} {...renderAutomationIDs(removeSpace(t('ProductDetail.readmore')))}>
                {t('ProductDetail.readmore')}
              </Text>
            </Press>
          )}
        </>
      )}
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    more: { minHeight: 48, justifyContent: 'center', alignSelf: 'flex-start' },
    link: { ...typography.content_bold, color: text.action },
  });
