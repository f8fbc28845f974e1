import { getDocumentAsync } from 'expo-document-picker';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  getPendingResultAsync,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
  type ImagePickerAsset,
  type ImagePickerOptions,
} from 'expo-image-picker';
import { fileContent } from '../fileContent';
import { plainStorage } from '../storage';
import { temporaryFiles } from '../temporaryFiles';

export interface PickedPicture {
  uri: string;
  base64: string;
  mimeType: string;
  /** In bytes. */
  size: number;
  fileName: string;
  width: number;
  height: number;
}

export interface PickedDocument {
  uri: string;
  name: string;
  size: number;
  mimeType: string;
}

/** A file of exactly 5 MB is allowed. */
export const isTooLarge = (file: { size: number }) => file.size > 5_000_000;

const photoOptions: ImagePickerOptions = {
  mediaTypes: 'images',
  base64: true,
  quality: 0.8,
  // iPhones store photos in a format that the services don't accept.
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
};

/**
 * Selected images aren't converted by the picker: a phone may not have enough memory to convert nine large ones
 * together.
 */
const originalOptions: ImagePickerOptions = {
  mediaTypes: 'images',
  quality: 1,
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Current,
};

/**
 * How images of each type begin in Base64. A phone names a photo after its original, even after it has converted it.
 */
const typesByBeginning = { '/9j/': 'image/jpeg', iVBOR: 'image/png', R0lGOD: 'image/gif' };
const detectType = (base64: string) =>
  Object.entries(typesByBeginning).find(([beginning]) => base64.startsWith(beginning))?.[1];

/** The size of the decoded data in bytes. */
const getSize = (base64: string) => Math.floor((base64.replace(/=+$/, '').length * 3) / 4);

function createPicture(asset: ImagePickerAsset, base64: string): PickedPicture {
  const { uri, width, height } = asset;
  // Phones and browsers report the width 0 or -1 if they can't open an image, such as a HEIC file called ".jpg".
  if (width < 1) throw new Error('Unreadable image');
  const mimeType = detectType(base64) ?? asset.mimeType ?? '';
  const name = asset.fileName ?? uri.split('/').at(-1)!;
  const fileName = mimeType === 'image/jpeg' ? name.replace(/\.hei[cf]$/i, '.jpg') : name;
  return { uri, base64, mimeType, size: getSize(base64), fileName, width, height };
}

/** Small print is still readable in such an image. The area is limited, so that long screenshots stay readable, too. */
const MAX_AREA = 1600 * 1200;

/** The formats in which images are saved again. Other types, such as animated images, stay unchanged. */
const formats: Record<string, SaveFormat | undefined> = {
  'image/heic': SaveFormat.JPEG,
  'image/heif': SaveFormat.JPEG,
  'image/jpeg': SaveFormat.JPEG,
  'image/jpg': SaveFormat.JPEG,
  'image/png': SaveFormat.PNG,
};

/** Reduces an image to `MAX_AREA`, which keeps photos far below the size limits of the services. */
async function resize(asset: ImagePickerAsset): Promise<PickedPicture> {
  const format = formats[asset.mimeType ?? ''];
  const scale = Math.min(1, Math.sqrt(MAX_AREA / (asset.width * asset.height)));
  const isReadable = !/hei[cf]$/.test(asset.mimeType ?? '');
  if (!format || (scale === 1 && isReadable))
    return createPicture(asset, asset.base64 ?? (await fileContent.readBase64(asset.uri)));
  const size = { width: Math.round(asset.width * scale), height: Math.round(asset.height * scale) };
  // A phone may not have enough memory for the whole photo, and browsers on older iPhones refuse to draw it. Twice the
  // final size keeps small print sharp.
  const limits = { maxWidth: 2 * size.width, maxHeight: 2 * size.height };
  const image = await ImageManipulator.manipulate(asset.uri, limits).resize(size).renderAsync();
  const saved = await image.saveAsync({ base64: true, compress: photoOptions.quality, format });
  temporaryFiles.drop(asset.uri);
  return createPicture({ ...asset, ...saved }, saved.base64 ?? '');
}

const CAMERA_OPENED_KEY = 'photoUnderWay';
const MINUTE_MS = 60_000;

/** The phone's camera, photo library and file browser. In a browser, all of them are its file dialog. */
export const pickers = {
  /**
   * Resolves to undefined if the user cancels, and fails if the photo can't be read. With `fit`, the photo is reduced
   * like selected images. Otherwise it's only reduced if it's too large, because the user can't make it smaller.
   */
  async takePhoto({ crop = false, fit = false }): Promise<PickedPicture | undefined> {
    const removeMark = () => plainStorage.remove(CAMERA_OPENED_KEY).catch(() => {});
    void plainStorage.set(CAMERA_OPENED_KEY, String(Date.now())).catch(() => {});
    const { assets } = await launchCameraAsync({ ...photoOptions, allowsEditing: crop }).finally(removeMark);
    const asset = assets?.[0];
    if (!asset) return undefined;
    const photo = createPicture(asset, asset.base64 ?? '');
    return fit || isTooLarge(photo) ? resize(asset) : photo;
  },

  /**
   * Android can close the app while the camera is open. The photo is then still available, but only once and for ten
   * minutes.
   */
  async takeLostPhoto(): Promise<PickedPicture | undefined> {
    const openedAt = Number(await plainStorage.get(CAMERA_OPENED_KEY));
    if (!openedAt) return undefined;
    await plainStorage.remove(CAMERA_OPENED_KEY);
    const pendingResult = await getPendingResultAsync();
    const photo = pendingResult && 'assets' in pendingResult ? pendingResult.assets?.[0] : undefined;
    return photo && Date.now() - openedAt < 10 * MINUTE_MS ? resize(photo) : undefined;
  },

  /** Resolves to an empty list if the user cancels. Images that can't be read are undefined. */
  async choosePictures(limit: number) {
    const options = { ...originalOptions, allowsMultipleSelection: limit > 1, selectionLimit: limit };
    const { assets } = await launchImageLibraryAsync(options);
    const pictures: (PickedPicture | undefined)[] = [];
    for (const asset of assets ?? []) pictures.push(await resize(asset).catch(() => undefined));
    return pictures;
  },

  /** Resolves to an empty list if the user cancels. */
  async chooseDocuments(types: string[], multiple: boolean): Promise<PickedDocument[]> {
    const { assets } = await getDocumentAsync({ type: types, multiple, base64: false });
    return (assets ?? []).map(({ uri, name, size, mimeType }) => ({
      uri,
      name,
      size: size ?? 0,
      mimeType: mimeType ?? '',
    }));
  },
};
