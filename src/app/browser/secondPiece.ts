/*
 * Gathers the routes in folders other than (auth), with pushes and the product database.
 */
import './journeyHooks';

export { default } from '../push/Pushes';
export * from '@/services/database/productDatabase';
export const routes = require.context('../../routes', true, /^\.\/(?!\(auth\)).*\/.*\.tsx$/);
