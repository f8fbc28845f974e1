import { Platform } from 'react-native';
import { ALERT_NATIVE, ALERT_TOAST, ALERT_TOAST_ERROR } from '@/base/constants/app';
import { IMAGE_SUPPORT_TYPE } from '@/base/constants/screens';
import { delay } from '@/base/helpers/promises';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import type { Picture } from '@/base/pictures/picture';
import type { DialogData } from '@/base/store/slices/commonUI';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { showAlert } from '@/platform/alerts';
import { permissions } from '@/platform/permissions';
import type { Permission } from '@/platform/permissions/types';
import { isTooLarge, pickers, type PickedPicture as Photo } from '@/platform/pickers';
import {
  documentTypes,
  fromCamera,
  fromLibrary,
  singleFromLibrary,
  sortDocuments,
  type PickedFile,
} from './files';

export interface PickingOptions {
  /** The options: camera, gallery, with four or more the file browser or "Delete Photo", and cancel at the end. */
  actions: readonly string[];
  hide: () => void;
  /**
   * Gets one file. With `multiple` it gets a list, whether some files were too large, and how many the user has picked.
   * If the user cancels the selection of several pictures, it is called without a list.
   */
  onChooseImage(picked?: PickedFile | PickedFile[], someTooLarge?: boolean, count?: number): void;
  openDialog: (dialog: DialogData) => unknown;
  multiple?: boolean;
  /** False if the screen itself reports files that are too large. */
  showDialog?: boolean;
  isFromVideoConsultation?: boolean;
  isFromEpharmacy?: boolean;
  isFromHomecare?: boolean;
  /** Set for a photo of an identity card. */
  isEmirateId?: boolean;
  noCrop?: boolean;
  deletePhoto?: () => void;
}

export const DELETE_PHOTO = 'Delete Photo';
const MAX_PICTURES = 9;

const alertText = (title: TextKey, message?: TextKey) =>
  showAlert(getLocalizedText(title), message && getLocalizedText(message));
const showUnreadable = () => alertText('ImagePicker.unreadable');

/** Handles the selected option of the sheet. Each source has its function: `openCamera`, `openGallery`, `browseFiles`. */
export function createPickingHandlers(options: PickingOptions, toastStyles: object) {
  const { actions, hide, onChooseImage, openDialog, multiple = false, showDialog = true } = options;

  const toast = (text: TextKey, messageImage: Picture = PharmacyImages.INFO) =>
    openDialog({
      type: ALERT_TOAST,
      messageType: ALERT_TOAST_ERROR,
      messageImage,
      message: getLocalizedText(text),
      ...toastStyles,
    });

  function openMaxFileDialog() {
    if (options.isFromHomecare) toast('ImagePicker.MaxFileSizeLimitHomecare', CommonImages.RIGHT_WARNING);
    else toast(options.isFromEpharmacy ? 'uploadRX.maxFileSizeLimit' : 'ImagePicker.MaxFileSizeLimit');
  }

  function handleResponse(picture: Photo, file: PickedFile) {
    if (options.isFromHomecare && picture.mimeType === 'image/gif') toast('DocumentUpload.fileNotSupported');
    else if (!isTooLarge(picture)) onChooseImage(file);
    else if (showDialog) openMaxFileDialog();
  }

  async function isAllowed(permission: Permission, refusal: TextKey) {
    const [answer] = await permissions.request([permission]);
    if (answer === 'granted') return true;
    alertText('EpharmacyAddress.Info', refusal);
    hide();
    return false;
  }

  async function takePhoto(cameraOptions: { crop?: boolean; fit?: boolean }, toFile = fromCamera) {
    const photo = await pickers.takePhoto(cameraOptions).catch(showUnreadable);
    if (photo) handleResponse(photo, toFile(photo));
  }
  const openCameraImagePicker = () => takePhoto({ fit: true }, fromLibrary);

  async function takeCardPhoto() {
    await delay(1000);
    // iPhones crop photos to a square, which would cut off parts of the card.
    await takePhoto({ crop: false, fit: true });
  }

  async function takeNewPhoto() {
    if (options.isEmirateId) {
      openDialog({
        type: ALERT_NATIVE,
        message: getLocalizedText('EpharmacyAddress.cameraEmiratesMessage'),
        acceptBtnText: getLocalizedText('Button.ok'),
        onAcceptClick: takeCardPhoto,
      });
      return;
    }
    hide();
    await delay(100);
    const isPlain = Platform.OS === 'ios' && options.isFromVideoConsultation;
    await (isPlain ? openCameraImagePicker() : takePhoto({ crop: !options.noCrop }));
  }

  function offerLostPhoto(photo: Photo) {
    hide();
    openDialog({
      type: ALERT_NATIVE,
      message: getLocalizedText('ImagePicker.lostPhoto'),
      rejectBtnText: getLocalizedText('ImagePicker.anotherPhoto'),
      onRejectClick: () => void takeNewPhoto(),
      acceptBtnText: getLocalizedText('ImagePicker.thisPhoto'),
      onAcceptClick: () => handleResponse(photo, fromCamera(photo)),
    });
  }

  async function openCamera() {
    if (!(await isAllowed('CAMERA', 'EpharmacyAddress.cameraPermissionSetting'))) return;
    // The phone may have closed the app while its camera was open.
    const lostPhoto = await pickers.takeLostPhoto().catch(() => undefined);
    await (lostPhoto ? offerLostPhoto(lostPhoto) : takeNewPhoto());
  }

  /** Returns the selected pictures without those that can't be read, and tells the user about them. */
  async function choosePictures(limit: number) {
    // A phone returns none of the pictures if it can't read one of them.
    const pictures = await pickers.choosePictures(limit).catch(() => [undefined]);
    if (pictures.includes(undefined)) showUnreadable();
    return pictures.flatMap(picture => picture ?? []);
  }

  async function openMultipleImagePicker() {
    const pictures = await choosePictures(MAX_PICTURES);
    if (!pictures.length) {
      onChooseImage(undefined, false);
      return;
    }
    const accepted = pictures.filter(picture => !isTooLarge(picture));
    const someTooLarge = accepted.length < pictures.length;
    if (someTooLarge && showDialog) openMaxFileDialog();
    onChooseImage(accepted.map(fromLibrary), someTooLarge, pictures.length);
  }

  async function openSinglePicker() {
    const [picture] = await choosePictures(1);
    if (!picture) return;
    const isSupported = Object.values<string>(IMAGE_SUPPORT_TYPE).includes(picture.mimeType);
    if (isSupported) handleResponse(picture, singleFromLibrary(picture));
    else alertText('DocumentUpload.docNotSupported');
  }

  async function openGallery() {
    // Only iPhones need a permission: on other systems the system's own picker returns only the selected pictures.
    const refusal = 'EpharmacyAddress.storagePermissionRequired';
    if (Platform.OS === 'ios' && !(await isAllowed('PHOTO_LIBRARY', refusal))) return;
    await (multiple ? openMultipleImagePicker() : openSinglePicker());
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
    // Without an accepted file `onChooseImage` isn't called, so the screen can't report files that are too large.
    if (someTooLarge && (showDialog || !accepted.length)) openMaxFileDialog();
    if (!accepted.length) return;
    if (multiple) onChooseImage(accepted, someTooLarge, counted);
    else onChooseImage(accepted[0]);
  }

  async function optionSelected(index: number) {
    if (index === 0) {
      await openCamera();
      return;
    }
    hide();
    if (index === actions.length - 1) return;
    if (actions[index] === DELETE_PHOTO) options.deletePhoto?.();
    else await (index === 1 ? openGallery() : browseFiles());
  }

  return { optionSelected };
}
