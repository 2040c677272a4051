import { filePart } from '@/platform/files';
import { UPLOAD_TIMEOUT } from './requestLimits';

/** A file on the device, as the photo pickers give it. */
export type LocalFile = { uri: string; name: string; type: string };

/** The fields of a multipart request, in the order in which they are sent. */
export type FormField = readonly [name: string, value: string | LocalFile];

/** Build the form last: it can't be read back on a phone. Phone and browser also need files in different forms. */
export async function toFormData(fields: readonly FormField[]): Promise<FormData> {
  const form = new FormData();
  for (const [name, value] of fields)
    form.append(name, typeof value === 'string' ? value : await filePart(value.uri, value.type, value.name));
  return form;
}

/** Returns the text of a field; undefined for a file. */
export const formValue = (fields: readonly FormField[], name: string): string | undefined => {
  const value = fields.find(([each]) => each === name)?.[1];
  return typeof value === 'string' ? value : undefined;
};

export const multipart = { headers: { 'Content-Type': 'multipart/form-data' }, timeout: UPLOAD_TIMEOUT };
