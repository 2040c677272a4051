/*
 * Holds the list of selectable environments and finds their display names.
 */
import { ENV, type AppEnv } from '@/services/apis/environment';

/** What a development build can choose from. */
export const ENVIRONMENTS: { id: string; name: string; envType: AppEnv }[] = [
  { id: ENV.dev, name: 'Development', envType: 'DEV' },
  { id: ENV.production, name: 'Production', envType: 'PRODUCTION' },
];

/**
 * 'DEV' gives 'Development'; an environment outside the list is shown by its own value.
 */
export const getEnvLabel = (env: AppEnv): string => ENVIRONMENTS.find(({ envType }) => envType === env)?.name ?? env;
