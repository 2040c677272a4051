/*
 * Picks files through a directly imported expo-document-picker, so unlike on a phone there is
 * always a picker; cancelling gives null.
 */
import { getDocumentAsync } from 'expo-document-picker';
import type { DocumentPicker } from './documentPicker';

const picker: DocumentPicker = {
  pick: async (type) => (await getDocumentAsync({ type, base64: false })).assets?.[0] ?? null,
};

export const loadDocumentPicker = (): DocumentPicker | undefined => picker;
