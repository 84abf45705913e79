import { productDescription } from './productDescription';
import { productPages } from './productPage';
import { writeReview } from './writeReview';
import { zoomIn } from './zoomIn';

export const screens = [productDescription, ...productPages, writeReview, zoomIn];
