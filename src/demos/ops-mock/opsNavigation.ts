import type { Href } from 'expo-router';
import { goBack } from '@/components/goBack';
import { goHrm } from '@/components/layout/navigation';
import { PATH, withQuery } from '@/utils/routePaths';

// Navigation between the demo's screens. Each one opens on top of the current screen.

const { TASK, ASSIGN, REVIEW, BUNDLE } = PATH.OPS_TASKS;

export const goOps = (path: Href) => goHrm(path);
export const goOpsBack = goBack;
export const goOpsTask = (id: string) => goOps(withQuery(TASK, { id }));
export const goOpsAssign = (id: string) => goOps(withQuery(ASSIGN, { id }));
export const goOpsReview = (id: string) => goOps(withQuery(REVIEW, { id }));
export const goOpsBundle = (id: string) => goOps(withQuery(BUNDLE, { id }));
