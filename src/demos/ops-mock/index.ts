// The demo's data, rules and texts. Its screens import them from here only.
export * from './opsLabels';
export * from './opsSelectors';
export * from './opsTexts';
export * from './opsTypes';
export * from './rules/bundleRules';
export * from './rules/correctionRules';
export * from './rules/creationRules';
export * from './rules/reviewRules';
export * from './rules/shiftRules';
export * from './rules/stepRules';
export * from './rules/taskRules';
export { OPS_REVIEW_AFTER_FINISH_MINUTES } from './rules/newTasks';
export { buildSeed } from './seed/buildSeed';
export * from './useOpsMockStore';
