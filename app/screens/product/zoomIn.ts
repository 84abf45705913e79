/*
 * Makes the screen that enlarges product pictures, from the shared zoom page.
 */
import { productImages } from '../../definition/tables/products';
import { zoomPage } from '../shared/zoomPage';

export const zoomIn = zoomPage('zoomIn', productImages, productImages.image);
