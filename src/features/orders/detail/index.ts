export { OrderPagerView } from '../list/OrderPagerView';
export { default as CancelledOrderProductPagerView } from './CancelledOrderProductPagerView';
export { default as OrderAuditPagerView } from '../history/OrderAuditPagerView';
export { default as OrderInfoTabView } from './OrderInfoTabView';
export { default as OrderProductPagerView } from './OrderProductPagerView';
