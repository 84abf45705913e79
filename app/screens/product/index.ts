import { productDescription } from './productDescription';
import { productPages } from './productPage';
import { zoomIn } from './zoomIn';

export const screens = [productDescription, ...productPages, zoomIn];
