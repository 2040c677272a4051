import type { OpsCloseMode, OpsEvidenceKind, OpsStepTemplate } from '../opsTypes';
import { guideOf } from './seedGuides';

// Short forms of the records that the scenario consists of.

type Step = Omit<OpsStepTemplate, 'closeMode'>;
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

/** Steps close as their task or template does. */
export const closing = <Part extends Step>(steps: readonly Part[], closeMode: OpsCloseMode) =>
  steps.map((step) => ({ ...step, closeMode }));
