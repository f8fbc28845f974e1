import { getDocumentAsync } from 'expo-document-picker';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
  type ImagePickerOptions,
  type ImagePickerResult,
} from 'expo-image-picker';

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

const pictures = ({ assets }: ImagePickerResult): Picture[] =>
  (assets ?? []).map(({ uri, base64, mimeType, fileSize, fileName, width, height }) => ({
    uri,
    base64: base64 ?? '',
    mimeType: mimeType ?? '',
    size: fileSize ?? Math.floor(((base64?.length ?? 0) * 3) / 4),
    fileName: fileName ?? uri.split('/').at(-1)!,
    width,
    height,
  }));

const SIDE = 700;

/** Pictures of other kinds, moving ones among them, stay as they are. */
const formats: Record<string, SaveFormat | undefined> = {
  'image/jpeg': SaveFormat.JPEG,
  'image/jpg': SaveFormat.JPEG,
  'image/png': SaveFormat.PNG,
};

/** The same picture within 700 by 700 points, which keeps a photo far below the limits of the services. */
async function fitted(picture: Picture): Promise<Picture> {
  const format = formats[picture.mimeType];
  const scale = SIDE / Math.max(picture.width, picture.height);
  if (!format || scale >= 1) return picture;
  const size = { width: Math.round(picture.width * scale), height: Math.round(picture.height * scale) };
  const image = await ImageManipulator.manipulate(picture.uri).resize(size).renderAsync();
  const saved = await image.saveAsync({ base64: true, compress: photos.quality, format });
  const base64 = saved.base64 ?? '';
  return { ...picture, ...saved, base64, size: Math.floor((base64.length * 3) / 4) };
}

/** The phone's camera, photo library and file browser; in the browser its file chooser. */
export const pickers = {
  /** Nothing when the person cancels. */
  async takePhoto({ crop = false, fit = false }): Promise<Picture | undefined> {
    const [photo] = pictures(await launchCameraAsync({ ...photos, allowsEditing: crop }));
    return photo && fit ? fitted(photo) : photo;
  },

  /** An empty list when the person cancels. */
  async choosePictures(limit: number) {
    const options = { ...photos, allowsMultipleSelection: limit > 1, selectionLimit: limit };
    const chosen: Picture[] = [];
    // One after the other: a phone hasn't the memory for nine large ones at once.
    for (const picture of pictures(await launchImageLibraryAsync(options)))
      chosen.push(await fitted(picture));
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
