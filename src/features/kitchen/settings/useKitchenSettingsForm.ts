import { useState } from 'react';
import { GoogleTTS } from '@/services/speech/GoogleTTS';
import { useProcessAssistantSettingsStore } from '@/stores/useProcessAssistantSettingsStore';
import { fromKitchenSettingsForm, type KitchenSettingsForm, toKitchenSettingsForm } from './kitchenSettingsForm';

/** The dialog's own copy of the settings; nothing is stored before `save`. */
export function useKitchenSettingsForm() {
  const stored = useProcessAssistantSettingsStore();
  const [seen, setSeen] = useState(stored);
  const [form, setForm] = useState(() => toKitchenSettingsForm(stored));
  // Settings that load after the dialog has opened replace the form.
  if (seen !== stored) {
    setSeen(stored);
    setForm(toKitchenSettingsForm(stored));
  }

  const change = (fields: Partial<KitchenSettingsForm>) =>
    setForm((current) => ({
      ...current,
      ...fields,
      ...(fields.quickCompleteEnabled && { autoTransferEnabled: false }),
      ...(fields.autoTransferEnabled && { quickCompleteEnabled: false }),
    }));

  const save = async () => {
    await stored.update(fromKitchenSettingsForm(form));
    await GoogleTTS.updateSettings({ speed: Number(form.ttsSpeed), voice: form.ttsVoice });
  };
  return { form, change, save };
}
