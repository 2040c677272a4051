import { requireOptionalNativeModule } from 'expo';

export type PickedFile = { uri: string; name: string; /** In bytes. */ size?: number; mimeType?: string };
/** One file of these types, copied into the app's cache; null when the person turns back. */
export type DocumentPicker = { pick: (types: string) => Promise<PickedFile | null> };

const picker: DocumentPicker = {
  pick: async (type) => {
    const { getDocumentAsync } = await import('expo-document-picker');
    return (await getDocumentAsync({ type, copyToCacheDirectory: true })).assets?.[0] ?? null;
  },
};

/** Undefined in an installed app that was built without it. */
export const loadDocumentPicker = (): DocumentPicker | undefined =>
  requireOptionalNativeModule('ExpoDocumentPicker') ? picker : undefined;
