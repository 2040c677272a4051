import { filePart } from '@/platform/files';
import { UPLOAD_TIMEOUT } from './requestLimits';

/** A file on the device, as the photo pickers give it. */
export type LocalFile = { uri: string; name: string; type: string };

/** The fields of a multipart request, in the order in which they are sent. */
export type FormField = readonly [name: string, value: string | LocalFile];

/** Phone and browser want their files in different forms, and a phone's form can't be read back: build it last. */
export async function toFormData(fields: readonly FormField[]): Promise<FormData> {
  const form = new FormData();
  for (const [name, value] of fields)
    form.append(name, typeof value === 'string' ? value : await filePart(value.uri, value.type, value.name));
  return form;
}

/** The text of a field. */
export const formValue = (fields: readonly FormField[], name: string): string | undefined => {
  const value = fields.find(([each]) => each === name)?.[1];
  return typeof value === 'string' ? value : undefined;
};

export const multipart = { headers: { 'Content-Type': 'multipart/form-data' }, timeout: UPLOAD_TIMEOUT };
