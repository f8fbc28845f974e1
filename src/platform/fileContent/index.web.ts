import type { FileContent } from './types';

export const fileContent: FileContent = {
  async readBase64(uri) {
    const file = await (await fetch(uri)).blob();
    const dataUrl = await new Promise<string>((resolve, reject) => {
      const reader = new FileReader();
      reader.onload = () => resolve(reader.result as string);
      reader.onerror = () => reject(reader.error);
      reader.readAsDataURL(file);
    });
    return dataUrl.slice(dataUrl.indexOf(',') + 1);
  },
  forForm: async ({ uri, name, type }) => new File([await (await fetch(uri)).blob()], name, { type }),
};
