import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { useMutation } from '@/server/network/useMutation';
import { getOpenBookingsWarning } from '../../logic/getOpenBookingsWarning';

interface Props {
  isDeleting: boolean;
  onDelete: () => void;
}

/** The button that deletes the account, after a question that lists what stays booked. */
export function DeleteAccount({ isDeleting, onDelete }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { isFocused } = useNavigation();
  const [showDeleteAccount, setShowDeleteAccount] = useState(false);
  const [warning, setWarning] = useState('');
  const preparation = useMutation(async () => {
    setWarning(await getOpenBookingsWarning());
    setShowDeleteAccount(isFocused());
  });
  return (
    <>
      <Press
        disabled={isDeleting}
        onPress={() => void preparation.mutateAsync()}
        pressedOpacity={0.6}
        style={styles.button}
      >
        <Text style={styles.text}>{t('ProfileDetails.deleteAccount')}</Text>
      </Press>
      <ConfirmationModal
        isvisible={showDeleteAccount}
        title={t('ProfileDetails.deleteTitle')}
        description={`${t('ProfileDetails.deleteMessage')}\n\n${warning}`}
        customDescriptionStyle={{ textAlign: 'start' }}
        leftBtTitle={t('StillBooked.notYet')}
        onLeftButtonClcik={() => setShowDeleteAccount(false)}
        rightBtTitle={t('ProfileDetails.deleteConfirm')}
        onRighButtonClick={() => {
          setShowDeleteAccount(false);
          onDelete();
        }}
      />
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    button: { minHeight: 48, alignSelf: 'center', justifyContent: 'center', marginTop: 16, padding: 8 },
    text: { ...typography.subhead_bold, color: text.caution_action },
  });
