/*
 * Drives an edit of the profile from typing to saving. Only the typed fields are state: the values
 * shown are the stored ones with the typed ones laid over them. `save` checks the typed text,
 * refuses to clear certain fields and sends what is left; after a success `isSaved` holds for 1.8
 * seconds, then the edit ends. Typing on, `goOn` and `end` call `begin`, which keeps a save still
 * in progress from starting that countdown.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { showToast } from '@/platform/toast';
import { tellFailure } from '@/services/hrm/tellFailure';
import { useHrmSubmit } from '@/services/hrm/useHrmSubmit';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { useLatestRequest } from '@/hooks/useLatestRequest';
import { isObjectEmpty } from '@/utils/validators';
import { getMyProfile, type EmployeeProfile, type ProfileChange } from '../employees/employeesApi';
import { employeesKeys, useUpdateMyProfileMutation } from '../employees/useEmployeesQueries';
import {
  changeOf,
  clearingErrors,
  editValuesOf,
  holdsChange,
  profileEditSchema,
  stillTyped,
  type ProfileEditValues,
  type ProfileField,
  type Typed,
} from './profileRules';

const typedSchema = profileEditSchema.partial();
/** How long "saved" shows before the edit ends by itself. */
const SAVED_SHOWS = 1800;

/**
 * Only the names in `left` count, not its texts: `without({ phone: 'a', permanentAddress: 'b' }, {
 * phone: '' })` gives `{ permanentAddress: 'b' }`.
 */
const without = (fields: Typed, left: Typed): Typed =>
  Object.fromEntries(Object.entries(fields).filter(([field]) => !(field in left)));

/**
 * Edits the person's own profile. Keeps only what has been typed: corrections by the HR department show at once, and
 * are never overwritten with the old text.
 */
export function useProfileForm(profile: EmployeeProfile) {
  const [isEditing, setIsEditing] = useState(false);
  const [isSaved, setIsSaved] = useState(false);
  const [typed, setTyped] = useState<Typed>({});
  const [errors, setErrors] = useState<Typed>({});
  const { mutateAsync: send } = useUpdateMyProfileMutation({ showToastError: false });
  const { stage, pressThrough } = useHrmSubmit<ProfileChange, unknown, unknown>({
    rootKey: employeesKeys.me,
    send: (change) => send(change),
    lookUp: async (change) => {
      const record = unwrapHrmDetail((await getMyProfile()).data);
      return record && holdsChange(record, change) ? record : null;
    },
  });
  const begin = useLatestRequest();

  const stored = editValuesOf(profile);
  const [seen, setSeen] = useState(profile);
  // Setting state during rendering makes React render again at once, before outdated text can
  // show. `setSeen` ends this: the next pass finds the same object.
  if (profile !== seen) {
    setSeen(profile);
    setTyped(stillTyped(typed, stored));
  }

  /** Call this when the person goes on editing, even during a save, so that editing doesn't end by itself. */
  const goOn = () => {
    begin();
    setIsSaved(false);
  };
  const end = () => {
    goOn();
    setIsEditing(false);
    setTyped({});
    setErrors({});
  };
  // Lets the effect depend on `isSaved` alone. `end` is a new function in each render, and as a
  // dependency it would restart the timer every time.
  const endByItself = useEffectEvent(end);
  useEffect(() => {
    if (!isSaved) return;
    const timer = setTimeout(() => endByItself(), SAVED_SHOWS);
    return () => clearTimeout(timer);
  }, [isSaved]);

  const refuse = (found: Typed) => {
    setErrors(found);
    // The field may be scrolled out of view.
    showToast({ type: 'danger', message: Object.values(found)[0]! });
  };

  async function save() {
    const parsed = typedSchema.safeParse(typed);
    if (!parsed.success) {
      // In `fromEntries` the last entry of a name wins, so the issues are reversed to keep the
      // first message of each field.
      refuse(Object.fromEntries(parsed.error.issues.toReversed().map(({ path, message }) => [path[0], message])));
      return;
    }
    const clearing = clearingErrors(parsed.data, stored);
    if (!isObjectEmpty(clearing)) {
      // The refused fields go back to their stored text; whatever else has been typed stays.
      setTyped(without(typed, clearing));
      refuse(clearing);
      return;
    }
    // Has to come before the request: text typed until the answer arrives then makes `isNewest`
    // false, and the form stays open.
    const isNewest = begin();
    const result = await pressThrough(changeOf(parsed.data, profile));
    if (result && !result.isSent) tellFailure(result);
    else if (result && isNewest()) setIsSaved(true);
  }

  return {
    isEditing,
    isSaved,
    isBusy: !!stage,
    errors,
    values: { ...stored, ...typed } as ProfileEditValues,
    isDirty: Object.keys(stillTyped(typed, stored)).length > 0,
    edit: () => setIsEditing(true),
    goOn,
    change: (field: ProfileField, text: string) => {
      goOn();
      setTyped((current) => stillTyped({ ...current, [field]: text }, stored));
      setErrors((current) => without(current, { [field]: '' }));
    },
    end,
    save: () => void save(),
  };
}

export type ProfileForm = ReturnType<typeof useProfileForm>;
