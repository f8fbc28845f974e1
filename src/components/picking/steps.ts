import { Platform } from 'react-native';
import type { DialogData } from '@/base/store/slices/commonUI';
import { ALERT_NATIVE, ALERT_TOAST, ALERT_TOAST_ERROR } from '@/base/constants/app';
import { IMAGE_SUPPORT_TYPE } from '@/base/constants/screens';
import { delay } from '@/base/helpers/promises';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import type { Picture } from '@/base/pictures/picture';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { showAlert } from '@/platform/alerts';
import { permissions } from '@/platform/permissions';
import type { Permission } from '@/platform/permissions/types';
import { pickers, type Picture as Photo } from '@/platform/pickers';
import {
  documentTypes,
  fromCamera,
  fromLibrary,
  isTooLarge,
  singleFromLibrary,
  sortDocuments,
  type PickedFile,
} from './files';

export interface PickingOptions {
  /** The choices in their order: camera, gallery, with four or more the file browser or "Delete Photo", cancel. */
  actions: readonly string[];
  hide: () => void;
  /**
   * One file, or with `multiple` a list, whether some were left out for their size, and how many the person chose.
   * A cancelled choice of several pictures comes back without a list.
   */
  onChooseImage(chosen?: PickedFile | PickedFile[], someTooLarge?: boolean, count?: number): void;
  openDialog: (dialog: DialogData) => unknown;
  multiple?: boolean;
  /** Off: the screen itself tells of files that are too large. */
  showDialog?: boolean;
  isFromVideoConsultation?: boolean;
  isFromEpharmacy?: boolean;
  isFromHomecare?: boolean;
  /** A photo of an identity card. */
  isEmirateId?: boolean;
  noCrop?: boolean;
  deletePhoto?: () => void;
}

export const DELETE_PHOTO = 'Delete Photo';
const MOST_PICTURES = 9;

const alertText = (title: TextKey, message?: TextKey) =>
  showAlert(getLocalizedText(title), message && getLocalizedText(message));

// A picker that fails ends like one that the person cancels.
const takePhoto = (how: { crop?: boolean; fit?: boolean }) => pickers.takePhoto(how).catch(() => undefined);

/** Everything that follows a choice in the sheet. */
export function pickingSteps(options: PickingOptions, toastLook: object) {
  const { actions, hide, onChooseImage, openDialog, multiple = false, showDialog = true } = options;

  const toast = (text: TextKey, messageImage: Picture = PharmacyImages.INFO) =>
    openDialog({
      type: ALERT_TOAST,
      messageType: ALERT_TOAST_ERROR,
      messageImage,
      message: getLocalizedText(text),
      ...toastLook,
    });

  function openMaxFileDialogNoraml() {
    if (options.isFromHomecare) toast('ImagePicker.MaxFileSizeLimitHomecare', CommonImages.RIGHT_WARNING);
    else toast(options.isFromEpharmacy ? 'uploadRX.maxFileSizeLimit' : 'ImagePicker.MaxFileSizeLimit');
  }
  const openMaxFileDialog = () => void (showDialog && openMaxFileDialogNoraml());

  const handOver = (photo: Photo, file: PickedFile) =>
    isTooLarge(photo) ? openMaxFileDialog() : onChooseImage(file);

  async function isAllowed(permission: Permission, refusal: TextKey) {
    const [answer] = await permissions.request([permission]);
    if (answer === 'granted') return true;
    alertText('EpharmacyAddress.Info', refusal);
    hide();
    return false;
  }

  function handleResponse(photo: Photo) {
    if (options.isFromHomecare && photo.mimeType === 'image/gif') toast('DocumentUpload.fileNotSupported');
    else handOver(photo, fromCamera(photo));
  }

  async function openCroppingCamera() {
    // iPhones crop to a square, which cuts a card off.
    const photo = await takePhoto({ crop: !options.noCrop && !options.isEmirateId });
    if (photo) handleResponse(photo);
  }

  async function openCameraImagePicker() {
    const photo = await takePhoto({ fit: true });
    if (photo) handOver(photo, fromLibrary(photo));
  }

  async function photographCard() {
    await delay(1000);
    const photographed = openCroppingCamera();
    await Promise.all([photographed, delay(2000).then(hide)]);
  }

  async function openCamera() {
    if (options.isEmirateId) {
      openDialog({
        type: ALERT_NATIVE,
        message: getLocalizedText('EpharmacyAddress.cameraEmiratesMessage'),
        acceptBtnText: getLocalizedText('Button.ok'),
        onAcceptClick: photographCard,
      });
      return;
    }
    hide();
    await delay(100);
    const isPlain = Platform.OS === 'ios' && options.isFromVideoConsultation;
    await (isPlain ? openCameraImagePicker() : openCroppingCamera());
  }

  /** The photo with which the application was closed. */
  function offer(lost: Photo) {
    hide();
    openDialog({
      type: ALERT_NATIVE,
      message: getLocalizedText('ImagePicker.lostPhoto'),
      rejectBtnText: getLocalizedText('ImagePicker.anotherPhoto'),
      onRejectClick: () => void openCamera(),
      acceptBtnText: getLocalizedText('ImagePicker.thisPhoto'),
      onAcceptClick: () => handleResponse(lost),
    });
  }

  async function openMultipleImagePicker() {
    const chosen = await pickers.choosePictures(MOST_PICTURES).catch(() => []);
    if (!chosen.length) {
      onChooseImage(undefined, false);
      return;
    }
    const accepted = chosen.filter(picture => !isTooLarge(picture));
    const someTooLarge = accepted.length < chosen.length;
    if (someTooLarge) openMaxFileDialog();
    onChooseImage(accepted.map(fromLibrary), someTooLarge, chosen.length);
  }

  async function openSinglePicker() {
    let picture: Photo | undefined;
    try {
      [picture] = await pickers.choosePictures(1);
    } catch (error) {
      showAlert('ImagePicker Error: ', error instanceof Error ? error.message : String(error));
    }
    if (!picture) return;
    const isSupported = Object.values<string>(IMAGE_SUPPORT_TYPE).includes(picture.mimeType);
    if (isSupported) handOver(picture, singleFromLibrary(picture));
    else alertText('DocumentUpload.docNotSupported');
  }

  async function browseFiles() {
    await delay(500);
    const files = await pickers.chooseDocuments(documentTypes, multiple).catch(() => []);
    const { accepted, counted, someTooLarge, refused } = sortDocuments(files);
    for (const reason of refused) {
      if (reason === 'no type') alertText('EpharmacyAddress.errorMsgType');
      else if (options.isFromHomecare) toast('DocumentUpload.fileNotSupported');
      else alertText('DocumentUpload.docNotSupported');
    }
    if (someTooLarge) openMaxFileDialog();
    if (someTooLarge && !showDialog && !accepted.length) openMaxFileDialogNoraml();
    if (!accepted.length) return;
    if (multiple) onChooseImage(accepted, someTooLarge, counted);
    else onChooseImage(accepted[0]);
  }

  async function optionSelected(index: number) {
    if (index === 0) {
      if (!(await isAllowed('CAMERA', 'EpharmacyAddress.cameraPermissionSetting'))) return;
      const lost = await pickers.takeLostPhoto().catch(() => undefined);
      await (lost ? offer(lost) : openCamera());
      return;
    }
    hide();
    if (index === actions.length - 1) return;
    if (actions[index] === DELETE_PHOTO) {
      options.deletePhoto?.();
      return;
    }
    const isGallery = index === 1;
    // Elsewhere the system's own windows hand over what is chosen there, and nothing else: they need no permission.
    const needsPermission = isGallery && Platform.OS === 'ios';
    const refusal = 'EpharmacyAddress.storagePermissionRequired';
    if (needsPermission && !(await isAllowed('PHOTO_LIBRARY', refusal))) return;
    await (isGallery ? (multiple ? openMultipleImagePicker : openSinglePicker)() : browseFiles());
  }

  return { optionSelected };
}
