export { QRScannerScreen as default } from '@/features/orders/scanner/QRScannerScreen';
