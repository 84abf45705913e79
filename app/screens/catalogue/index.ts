import { category } from './category';
import { categoryPage } from './categoryPage';

export const screens = [category, categoryPage];
