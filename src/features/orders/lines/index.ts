export { ProductExtra } from '@/components/orders/ProductExtra';
export { ActionButton } from './ActionButton';
export { EditBanner } from './EditBanner';
export { OrderProductInfo } from './OrderProductInfo';
export { OrderProductItem } from './OrderProductItem';
