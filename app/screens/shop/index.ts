import { category } from './category';
import { categoryPage } from './categoryPage';
import { home } from './home';
import { productPage } from './productPage';
import { search } from './search';
import { zoomIn } from './zoomIn';

export const shopScreens = [home, search, category, categoryPage, productPage, zoomIn];
