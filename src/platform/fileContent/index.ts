import { File } from 'expo-file-system';
import type { FileContent } from './types';

export const fileContent: FileContent = { readBase64: async uri => new File(uri).base64() };
