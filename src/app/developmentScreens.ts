import type { ComponentType } from 'react';
import type * as Proto from '@/demos/hrm-prototype';
import type * as Ops from '@/demos/ops-mock/screens';
import type * as RecruitDemo from '@/demos/recruitment/screens';
import { StartScreen } from './StartScreen';

// The bundler leaves a demo out of production builds only if its `require` is in the branch of a condition that can be
// evaluated within this file: no `buildSettings`, no `trim`, no early return.
const setting = process.env.EXPO_PUBLIC_DEVELOPMENT_BUILD;
const isDevelopment = setting ? setting === 'true' : process.env.NODE_ENV !== 'production';

/** A screen of the operations demo. Production builds show the start screen instead, which goes back at once. */
export const opsScreen = (name: keyof typeof Ops): ComponentType =>
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- an import would be part of every build
  isDevelopment ? (require('@/demos/ops-mock/screens') as typeof Ops)[name] : StartScreen;

/** The gallery of HRM mock-ups, or the screen that shows one of them; in production builds the start screen. */
export const protoScreen = <Name extends 'ProtoGalleryScreen' | 'ProtoScreenHost'>(name: Name) =>
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- as above
  isDevelopment ? (require('@/demos/hrm-prototype') as typeof Proto)[name] : StartScreen;

/** A screen of the interview demo; in production builds the start screen. */
export const recruitDemoScreen = (name: keyof typeof RecruitDemo): ComponentType =>
  // eslint-disable-next-line @typescript-eslint/no-require-imports -- an import would be part of every build
  isDevelopment ? (require('@/demos/recruitment/screens') as typeof RecruitDemo)[name] : StartScreen;
