/*
 * Holds what the user enters for a correction, and works out whether these entries are complete.
 * The chosen type is kept as an id; at each render, the id is looked up in `TYPES`, joined with
 * the caller's descriptions, and its `evidenceRequired` decides whether evidence is needed.
 */
import { useState } from 'react';
import type { Evidence } from './EvidenceBox';

const TYPES = [
  {
    id: 'time_fix',
    label: 'Sửa giờ CI/CO',
    icon: 'solar:clock-circle-bold-duotone',
    evidenceRequired: false,
  },
  {
    id: 'absent_to_present',
    label: 'Xác nhận có mặt',
    icon: 'solar:user-check-bold-duotone',
    evidenceRequired: true,
  },
  {
    id: 'missing_validation',
    label: 'Bổ sung xác thực',
    icon: 'solar:shield-check-bold-duotone',
    evidenceRequired: true,
  },
  {
    id: 'business_trip',
    label: 'Công tác cả ngày',
    icon: 'solar:suitcase-bold-duotone',
    evidenceRequired: true,
  },
  {
    id: 'half_day_convert',
    label: 'Nghỉ nửa ngày',
    icon: 'solar:sun-bold-duotone',
    evidenceRequired: false,
  },
] as const;
type TypeId = (typeof TYPES)[number]['id'];

/** The state of a `CorrectionForm`. `descriptions` say what each type of correction is for. */
export function useCorrection(descriptions: Record<TypeId, string>) {
  const [typeId, setTypeId] = useState<TypeId>('time_fix');
  const [isChoosing, setIsChoosing] = useState(false);
  const [half, setHalf] = useState('morning');
  const [place, setPlace] = useState('');
  const [evidence, setEvidence] = useState<Evidence | null>(null);

  const types = TYPES.map((type) => ({ ...type, description: descriptions[type.id] }));
  const type = types.find(({ id }) => id === typeId) ?? types[0]!;
  // `time_fix` is complete from the start. `business_trip` needs evidence and a place that isn't
  // just spaces.
  return {
    types,
    type,
    isComplete: (!type.evidenceRequired || !!evidence) && (typeId !== 'business_trip' || !!place.trim()),
    isChoosing,
    setIsChoosing,
    // Evidence is dropped even if the same type is chosen again, while `half` and `place` are
    // kept.
    chooseType: (id: TypeId) => {
      setTypeId(id);
      setEvidence(null);
      setIsChoosing(false);
    },
    half,
    setHalf,
    place,
    setPlace,
    evidence,
    setEvidence,
  };
}
