export { Header } from './Header';
export { Page } from './Page';
