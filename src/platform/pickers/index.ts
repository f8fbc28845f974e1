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

export interface Picture {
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

const photos: ImagePickerOptions = {
  mediaTypes: 'images',
  base64: true,
  quality: 0.8,
  // iPhones keep their photos in a form that no service here reads.
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
};

/** Chosen pictures come as they are: a phone hasn't the memory to read nine large ones at once. */
const originals: ImagePickerOptions = {
  mediaTypes: 'images',
  quality: 1,
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Current,
};

/** How the content of a picture begins. Phones name a photo after its original, whatever they have made of it. */
const beginnings = { '/9j/': 'image/jpeg', iVBOR: 'image/png', R0lGOD: 'image/gif' };
const kindOf = (base64: string) =>
  Object.entries(beginnings).find(([beginning]) => base64.startsWith(beginning))?.[1];

/** In bytes, of what is sent. */
const sizeOf = (base64: string) => Math.floor((base64.replace(/=+$/, '').length * 3) / 4);

function pictureOf(asset: ImagePickerAsset, base64: string): Picture {
  const { uri, width, height } = asset;
  const mimeType = kindOf(base64) ?? asset.mimeType ?? '';
  const name = asset.fileName ?? uri.split('/').at(-1)!;
  const fileName = mimeType === 'image/jpeg' ? name.replace(/\.hei[cf]$/i, '.jpg') : name;
  return { uri, base64, mimeType, size: sizeOf(base64), fileName, width, height };
}

const SIDE = 700;

/** Pictures of other kinds, moving ones among them, stay as they are. */
const formats: Record<string, SaveFormat | undefined> = {
  'image/heic': SaveFormat.JPEG,
  'image/heif': SaveFormat.JPEG,
  'image/jpeg': SaveFormat.JPEG,
  'image/jpg': SaveFormat.JPEG,
  'image/png': SaveFormat.PNG,
};

/** The same picture within 700 by 700 points, which keeps a photo far below the limits of the services. */
async function fitted(asset: ImagePickerAsset): Promise<Picture> {
  const format = formats[asset.mimeType ?? ''];
  const scale = Math.min(1, SIDE / Math.max(asset.width, asset.height));
  const isReadable = !/hei[cf]$/.test(asset.mimeType ?? '');
  if (!format || (scale === 1 && isReadable))
    return pictureOf(asset, asset.base64 ?? (await fileContent.readBase64(asset.uri)));
  const size = { width: Math.round(asset.width * scale), height: Math.round(asset.height * scale) };
  const image = await ImageManipulator.manipulate(asset.uri).resize(size).renderAsync();
  const saved = await image.saveAsync({ base64: true, compress: photos.quality, format });
  temporaryFiles.drop(asset.uri);
  return pictureOf({ ...asset, ...saved }, saved.base64 ?? '');
}

const PHOTO_UNDER_WAY = 'photoUnderWay';
const MINUTES = 60_000;

/** The phone's camera, photo library and file browser; in the browser its file chooser. */
export const pickers = {
  /** Nothing when the person cancels. */
  async takePhoto({ crop = false, fit = false }): Promise<Picture | undefined> {
    const forget = () => plainStorage.remove(PHOTO_UNDER_WAY).catch(() => {});
    void plainStorage.set(PHOTO_UNDER_WAY, String(Date.now())).catch(() => {});
    const { assets } = await launchCameraAsync({ ...photos, allowsEditing: crop }).finally(forget);
    const photo = assets?.[0];
    return photo && (fit ? fitted(photo) : pictureOf(photo, photo.base64 ?? ''));
  },

  /** Android can end the application while its camera is open. The photo of some minutes ago is then still there, once. */
  async takeLostPhoto(): Promise<Picture | undefined> {
    const since = Number(await plainStorage.get(PHOTO_UNDER_WAY));
    if (!since) return undefined;
    await plainStorage.remove(PHOTO_UNDER_WAY);
    const lost = await getPendingResultAsync();
    const photo = lost && 'assets' in lost ? lost.assets?.[0] : undefined;
    return photo && Date.now() - since < 10 * MINUTES ? pictureOf(photo, photo.base64 ?? '') : undefined;
  },

  /** An empty list when the person cancels. */
  async choosePictures(limit: number) {
    const options = { ...originals, allowsMultipleSelection: limit > 1, selectionLimit: limit };
    const { assets } = await launchImageLibraryAsync(options);
    const chosen: Picture[] = [];
    for (const asset of assets ?? []) chosen.push(await fitted(asset));
    return chosen;
  },

  /** An empty list when the person cancels. */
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
