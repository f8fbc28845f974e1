import { useIsFocused } from '@react-navigation/native';
import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { renderBoldText } from '@/base/helpers/boldText';
import { PATIENCE_MS } from '@/base/helpers/promises';
import { CommonImages } from '@/base/pictures/commonImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import type { RootState } from '@/base/store/state';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { DialogModal } from '@/components/dialogs/DialogModal';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import {
  ALL_KINDS,
  finishedKinds,
  getHistoricalSyncTimestamp,
  resetHistoricalSync,
} from '../data/readingImports';

async function readFinished(userId: string) {
  const params = { userId, timestampType: ALL_KINDS };
  return finishedKinds((await ask(getHistoricalSyncTimestamp, { params, patience: PATIENCE_MS })).body);
}

/**
 * Tells somebody once that the results of former years have come from the hospital's laboratory. What else there is to say
 * waits until then.
 */
export function LabSyncPopUp({ children }: { children: ReactNode }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const userId = useSelector((state: RootState) => state.userReducer.loggedInUser.userId);
  const [told, setTold] = useState('');
  const { data: timestampType, isLoading } = useRead(userId && told !== userId ? userId : null, readFinished);

  function close() {
    setTold(userId);
    // When this fails, the next start tells it once more.
    ask(resetHistoricalSync, { params: { userId, timestampType: timestampType! } }).catch(() => {});
  }
  const theme = useCustomTheme();
  const isFocused = useIsFocused();
  if (isLoading) return null;
  if (!timestampType) return children;
  return (
    <DialogModal
      isVisible={isFocused}
      showTitleView={false}
      onCloseClick={close}
      mainViewStyle={styles.card}
      customChildViewStyle={styles.column}
      childrean={
        <>
          <Graphic source={ProfileImages.PROFILE_EDIT_REQUEST} style={styles.picture} />
          <View style={styles.content}>
            <OverlayTitle style={styles.title}>{t('LabSync.title')}</OverlayTitle>
            <Text style={styles.text}>{renderBoldText(t('LabSync.text'), styles.bold)}</Text>
            <ThemedSubmitButton theme={theme} title={t('Button.ok')} onPress={close} />
          </View>
          <Press
            onPress={close}
            accessibilityLabel={t('Header.close')}
            heldOpacity={0.6}
            style={styles.close}
          >
            <Graphic source={CommonImages.CLOSE} style={styles.cross} />
          </Press>
        </>
      }
    />
  );
}

const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { width: '92%', borderRadius: 16 },
    column: { width: '100%' },
    picture: { width: '100%', height: 180, backgroundColor: colors.primary_100 },
    content: { gap: 12, padding: 20 },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    text: { ...typography.content_regular, marginBottom: 8, color: text.text_body, textAlign: 'center' },
    bold: { ...typography.content_bold, color: text.text_heading },
    close: { position: 'absolute', top: 22, end: 16 },
    cross: { width: 20, height: 20 },
  });
