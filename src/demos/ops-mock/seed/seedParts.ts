/*
 * Builds step definitions without a `closeMode`, finding each guide by the step's name; `closing`
 * adds the mode afterwards, so the steps of one task agree.
 */
import type { OpsCloseMode, OpsEvidenceKind, OpsStepTemplate } from '../opsTypes';
import { guideOf } from './seedGuides';

// Helpers that create the scenario's steps from a few arguments.

type Step = Omit<OpsStepTemplate, 'closeMode'>;
/**
 * Both makers spread these values last, so they override the defaults, including the guide found
 * by name.
 */
type More = Partial<Pick<Step, 'important' | 'correctionTemplateName' | 'guide'>>;

export const markStep = (
  name: string,
  passCondition: string,
  evidence: OpsEvidenceKind = 'anh',
  more: More = {},
): Step => ({
  name,
  kind: 'danh-dau',
  important: false,
  guide: guideOf(name),
  passCondition,
  evidenceRequired: [evidence],
  ...more,
});

/**
 * The tuple is read in order: [0, 4, '°C'] becomes min 0, max 4, unit '°C'.
 */
export const measureStep = (
  name: string,
  [min, max, unit]: readonly [number, number, string],
  evidence: OpsEvidenceKind = 'anh',
  more: More = {},
): Step => ({
  name,
  kind: 'so-do',
  important: false,
  guide: guideOf(name),
  range: { min, max, unit },
  evidenceRequired: [evidence],
  ...more,
});

/** Gives all steps the `closeMode` of their task or template. */
export const closing = <Part extends Step>(steps: readonly Part[], closeMode: OpsCloseMode) =>
  steps.map((step) => ({ ...step, closeMode }));
