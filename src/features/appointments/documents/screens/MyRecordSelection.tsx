/*
 * Lets a patient select earlier medical records, attaches them to an appointment in one request,
 * and opens the files of a record for a look beforehand. The list, the cards and the footer button
 * share `selectedRecords`: the cards change it, and the button sends its ids. Attaching and
 * opening both wait for the server, so they check that this screen is still in front before they
 * navigate. Where the user ends up afterwards depends on `fromWaitingRoom`.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import type { DocumentReference } from 'fhir/r4';
import { FlatList, StyleSheet, Text } from 'react-native';
import { reportDocumentUpload } from '@/base/analytics/events/documentUpload';
import { isEmpty } from '@/base/helpers/json';
import type { ScreenProps } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { MyRecordPersonalCard, type RecordEntry } from '@/components/cards/MyRecordPersonalCard';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { UploadDocumentsIcons } from '@/features/documents/shared/pictures';
import type { AttachedFile } from '@/features/documents/shared/readDocument';
import { getMyPrescriptionDetails, uploadRecordWaitingRoom } from '@/features/health/data/records';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { readAppointment } from '../../shared/readAppointment';
import { fetchAttachableRecords } from '../logic/fetchAttachableRecords';

/**
 * Taken from the card's own props: the first argument that its `onAttachmentClick` receives. If
 * the card changes that argument, the type check fails here instead of the request going out with
 * wrong parameters.
 */
type Query = Parameters<Parameters<typeof MyRecordPersonalCard>[0]['onAttachmentClick']>[0];

/** The files of a record. */
async function readAttachments(query: Query): Promise<AttachedFile[]> {
  const entries = await sendRequest(getMyPrescriptionDetails, { params: query, showLoader: true });
  // Only the first DocumentReference among the entries counts. Its files are read from
  // `extension`, and without a report or extensions the result is an empty list, for which the
  // caller opens no viewer.
  const report = entries.find(({ resource }) => resource?.resourceType === 'DocumentReference');
  const files = (report?.resource as DocumentReference | undefined)?.extension ?? [];
  return files.map(({ valueAttachment }) => ({
    attachment: { contentType: 'pdf', url: valueAttachment?.url ?? '' },
  }));
}

/** Adds existing medical records to an appointment. */
export function MyRecordSelection({ route: { params } }: ScreenProps<'MyRecordSelection'>) {
  const { appoitmentDetail, fromWaitingRoom } = params;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { dispatch, goBack, isFocused, navigate } = useNavigation();
  const { id: appointmentId, patient } = readAppointment(appoitmentDetail);
  // The same pair loads the list and refreshes it after attaching, so both requests concern the
  // same patient and appointment.
  const visit = { patientId: patient.id, appointmentId };
  const records = useQuery(visit, fetchAttachableRecords);
  useOnReturn(records.refetch);
  const [selectedRecords, setSelectedRecords] = useRestorableState<RecordEntry[]>('records', []);

  // The order matters. Nothing after the request runs unless it succeeded. The records are then
  // fetched again without waiting, and a failure of that fetch is ignored because the attachment
  // itself is already done. Navigation comes last, since it is the one step that depends on the
  // user still being here.
  const attach = useMutation(async () => {
    // Each id is encoded before joining, so the commas between ids stay separators: "a,1" and "b"
    // become "a%2C1,b", which still reads as two ids.
    const userRecordIds = selectedRecords.map(({ resource }) => encodeURIComponent(resource.id)).join(',');
    try {
      await sendRequest(uploadRecordWaitingRoom, {
        params: { _query: 'proceedToUploadedDocs', appointmentId, userRecordIds },
      });
    } catch (error) {
      errorToast(error, t('MyRecords.MyRecordsHeader'));
      // The selection is left as it was and the screen stays open, so the user can press the
      // button again.
      return;
    }
    // Records that were added can't be added again.
    fetchAttachableRecords(visit).catch(() => {});
    reportDocumentUpload(appoitmentDetail, 'records');
    successToast(t('MyRecords.newRecordAdded'));
    // This runs before the focus check, so the screen that passed the callback learns of the new
    // records even if the user has already moved on.
    if (!fromWaitingRoom) params.setRefreshData?.(true);
    // If the user has left this screen meanwhile, no other screen opens.
    if (!isFocused()) return;
    // Replacing takes this screen off the stack, so going back from the list doesn't lead to a
    // selection that was already sent.
    if (fromWaitingRoom) dispatch(StackActions.replace('DocumentsList', { appoitmentDetail }));
    else goBack();
  });
  const open = useMutation(async (query: Query, title: string) => {
    try {
      const data = await readAttachments(query);
      // The files may arrive after the user has left, and the viewer would then cover an unrelated
      // screen.
      if (data.length && isFocused()) navigate('DocumentView', { title, data, selectedIndex: 0 });
    } catch (error) {
      errorToast(error);
    }
  });

  // The button is disabled while nothing is selected, so `attach` isn't started from here with an
  // empty list of ids.
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={t('MyRecords.MyRecordsHeader')}
          leftImage={CommonImages.CLOSE}
          leftImageOnClick={goBack}
        />
      }
      footer={
        <ThemedSubmitButton
          title={t('MyRecords.myRecordproceedBtn')}
          disabled={!selectedRecords.length}
          isBusy={attach.isPending}
          onPress={() => void attach.mutateAsync()}
        />
      }
    >
      <QueryBody
        query={records}
        isEmpty={isEmpty}
        empty={
          <PlaceholderView
            image={UploadDocumentsIcons.NO_DOCUMENTS}
            title={t('MyRecords.noRecordsTitle')}
            description={t('MyRecords.noRecordsText')}
          />
        }
      >
        {all => (
          <FlatList
            data={all}
            keyExtractor={({ resource }) => resource.id}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.list}
            ListHeaderComponent={<Text style={styles.head}>{t('MyRecords.selectOneMoreRecord')}</Text>}
            renderItem={({ item }) => (
              <SensitiveView>
                <MyRecordPersonalCard
                  item={item}
                  isSelectRecord
                  selectedRecords={selectedRecords}
                  setSelectedRecords={setSelectedRecords}
                  onAttachmentClick={(query, title) => void open.mutateAsync(query, title)}
                />
              </SensitiveView>
            )}
          />
        )}
      </QueryBody>
    </Screen>
  );
}

/**
 * The gap also applies below the heading, so its 12 of padding and the 12 of the gap leave 24
 * above the first card.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    list: { gap: 12, padding: 16 },
    head: { ...typography.subhead_bold, paddingBottom: 12, color: text.text_heading },
  });
