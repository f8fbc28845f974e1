import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { FlatList, StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { goBackOrHome } from '@/base/navigation/home';
import { CommonImages } from '@/base/pictures/commonImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { activePatientId } from '@/base/store/patient';
import { getLocalizedText, useText, type TextKey } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { HealthHeader } from '../../components/HealthHeader';
import {
  deleteHPEntry,
  getHPViewAllData,
  type HealthProfileViewAll,
  type Reading,
} from '../../data/readings';
import { useMeaning } from '../../logic/bandsShown';
import { emitChange } from '../../logic/changes';
import { SAVING_MS, sendOnce } from '../../logic/sendOnce';
import { HistoryRow } from './HistoryRow';
import { useAllReadings } from '../logic/useAllReadings';
import { useBands } from '../logic/useBands';
import { listedOf, type ListedKind } from '../logic/listed';

interface Props {
  kind: ListedKind;
  /** Instead of the name of the kind. */
  title?: TextKey;
}

/** All readings of a kind, the latest first. What somebody has entered can be taken away. */
export function ReadingHistory({ kind, title }: Props) {
  const t = useText();
  const { text, typography } = useTokenizedTheme();
  const note = [styles.note, typography.content_regular, { color: text.text_body }];
  const userId = useSelector(activePatientId);
  const { isFocused } = useNavigation();
  const listed = listedOf(kind);
  const read = useAllReadings();
  const [isEditing, setIsEditing] = useState(false);
  const isOver = useRef(false);
  const bands = useBands()(kind);
  const meaningOf = useMeaning();
  const hasOwn =
    listed.isOwn && !!read.data && listed.listOf(read.data).some(({ syncStatus }) => !syncStatus);

  const remove = useMutation(async (reading: Reading) => {
    try {
      const params = { userId, ...listed.membersOf(reading) } as never;
      // Several readings can have the same time, so they are counted.
      const alike = (all: HealthProfileViewAll) =>
        listed.listOf(all).filter(({ timestamp }) => timestamp === reading.timestamp).length;
      const isGone = (all: HealthProfileViewAll) => alike(all) < alike(read.data ?? {});
      const look = async () => {
        const now = await sendRequest(getHPViewAllData, { params: { userId }, timeoutMs: SAVING_MS });
        return isGone(now) ? now : undefined;
      };
      const left = await sendOnce(() => sendRequest(deleteHPEntry, { params }), look);
      isOver.current = !listed.listOf(left).length;
    } catch (error) {
      return errorToast(error);
    }
    successToast(getLocalizedText('HealthProfile.deleted', { message: getLocalizedText(listed.title) }));
    setIsEditing(false);
    emitChange();
    // Somebody may have gone elsewhere before the answer came.
    if (isOver.current && isFocused()) goBackOrHome();
  });

  return (
    <Screen
      scrolls={false}
      header={
        <HealthHeader
          headerTitle={t(title ?? listed.title)}
          rightImage1={hasOwn && (isEditing ? CommonImages.CLOSE : ProfileImages.EDIT_ICON)}
          rightImage1Label={t(isEditing ? 'HealthProfile.done' : 'HealthProfile.edit')}
          rightImage1OnClick={() => setIsEditing(!isEditing)}
        />
      }
    >
      <QueryBody
        query={read}
        isEmpty={all => !listed.listOf(all).length}
        empty={<PlaceholderView title={t('HealthProfile.noReadings')} />}
      >
        {all => {
          const readings = listed.listOf(all);
          return (
            <SensitiveView style={styles.whole}>
              <Text style={note}>
                {isEditing
                  ? t('HealthProfile.syncCheck')
                  : t('HealthProfile.entriesText', { count: readings.length })}
              </Text>
              <FlatList
                data={readings}
                keyExtractor={({ timestamp }, index) => `${timestamp} ${index}`}
                renderItem={({ item }) => (
                  <HistoryRow
                    reading={item}
                    listed={listed}
                    band={meaningOf(kind, item, bands)}
                    isEditing={isEditing}
                    onDelete={() => void remove.mutate(item)}
                  />
                )}
              />
            </SensitiveView>
          );
        }}
      </QueryBody>
      <LeaveConfirmation
        isUnsaved={isEditing}
        isClosing={() => isOver.current}
        description={t('HealthProfile.deletedStays')}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 }, note: { padding: 16 } });
