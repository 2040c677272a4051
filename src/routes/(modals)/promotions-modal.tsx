export { PromotionsModal as default } from '@/features/orders/promotions/PromotionsModal';
