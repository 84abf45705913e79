import type { ColorName } from './pictures/colors';
import type { GarmentName } from './pictures/garments';
import type { PrintName } from './pictures/placeGarment';

type SizeKind = 'clothes' | 'shoes' | 'one';

/** A product as it is sold: its name, first colour, print and price. */
type Model = [name: string, color: ColorName, print: PrintName, price: number];

export interface Range {
  garment: GarmentName;
  category: string;
  subcategory: string;
  sizes: SizeKind;
  tags: string[];
  /** Sentences that its descriptions choose from. */
  about: string[];
  models: Model[];
}

/** The categories in their order, each with the picture that stands for it. */
export const categories: [
  name: string,
  garment: GarmentName,
  color: ColorName,
  ground: ColorName,
][] = [
  ['Dresses', 'dress', 'Coral', 'Blush'],
  ['Tops', 'tee', 'Sage', 'Sage'],
  ['Outerwear', 'coat', 'Camel', 'Sky'],
  ['Bottoms', 'jeans', 'Denim', 'Sand'],
  ['Swimwear', 'swimsuit', 'Teal', 'Coral'],
  ['Shoes', 'heels', 'Red', 'Blush'],
  ['Bags', 'handbag', 'Forest', 'Mustard'],
  ['Accessories', 'hat', 'Sand', 'Lilac'],
];
