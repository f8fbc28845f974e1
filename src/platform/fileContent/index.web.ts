import type { FileContent } from './types';

export const fileContent: FileContent = {
  async readBase64(uri) {
    const file = await (await fetch(uri)).blob();
    const address = await new Promise<string>((resolve, reject) => {
      const reader = new FileReader();
      reader.onload = () => resolve(reader.result as string);
      reader.onerror = () => reject(reader.error);
      reader.readAsDataURL(file);
    });
    return address.slice(address.indexOf(',') + 1);
  },
  forForm: async ({ uri, name, type }) => new File([await (await fetch(uri)).blob()], name, { type }),
};
