import { requireOptionalNativeModule } from 'expo';

export type PickedFile = { uri: string; name: string; /** In bytes. */ size?: number; mimeType?: string };
/** Lets the person pick a file of these types, and copies it into the app's cache. Resolves to null if they cancel. */
export type DocumentPicker = { pick: (types: string) => Promise<PickedFile | null> };

const picker: DocumentPicker = {
  pick: async (type) => {
    const { getDocumentAsync } = await import('expo-document-picker');
    return (await getDocumentAsync({ type, copyToCacheDirectory: true })).assets?.[0] ?? null;
  },
};

/** Undefined if the installed package was built without expo-document-picker. */
export const loadDocumentPicker = (): DocumentPicker | undefined =>
  requireOptionalNativeModule('ExpoDocumentPicker') ? picker : undefined;
