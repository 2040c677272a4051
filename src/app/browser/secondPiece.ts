import './journeyHooks';

export { default } from '../push/Pushes';
export const routes = require.context('../../routes', true, /^\.\/(?!\(auth\)).*\/.*\.tsx$/);
