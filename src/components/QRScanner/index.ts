export { QRScanner } from './QRScanner';
export { scanLink } from './scanLink';
