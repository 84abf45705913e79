/*
 * Fills the tables around the main products: banners, category chips, the second shop, countries,
 * report reasons and shipping. It draws nothing at random and reads no other rows, so it can run
 * before the other steps, and has to run before addOrders, which reads two of the store products
 * by id. Rows are added in the order of the lists above, which makes that order part of their
 * meaning.
 */
import { tables } from '../../app/definition/tables';
import { categories } from './catalog';
import type { Collector } from './createCollector';
import type { ColorName } from './pictures/colors';
import type { GarmentName } from './pictures/garments';

/** The banners of the home pages, by the codes that those look for: the new and the special collection. */
const sliderImages = [
  ['1133', 'spring'],
  ['1133', 'dresses'],
  ['1133', 'tops'],
  ['2211', 'sleeveless'],
] as const;

/** The second, simpler shop. */
const storeProducts: [
  name: string,
  garment: GarmentName,
  color: ColorName,
  price: number,
  about: string,
][] = [
  ['Canvas Tote', 'handbag', 'Ivory', 14.9, 'Carries groceries, books and the odd baguette.'],
  ['Logo Cap', 'cap', 'Black', 18.9, 'Our name, very small, at the back.'],
  ['Team Tee', 'tee', 'Teal', 22.9, 'What we wear when we pack your parcels.'],
  ['House Socks', 'socks', 'Coral', 9.9, 'Warm feet, good ideas.'],
  ['Rain Companion', 'umbrella', 'Navy', 27.9, 'Small enough for every bag.'],
  ['Studio Scarf', 'scarf', 'Sage', 32.9, 'Woven from the yarn that the season has left over.'],
];

/**
 * The text is split at the commas and not trimmed, so a space after a comma would end up in the
 * name. Spaces within a name, as in New Zealand, are kept.
 */
const countries =
  'Australia,Austria,Belgium,Brazil,Canada,Croatia,Czechia,Denmark,Estonia,Finland,France,Germany,Greece,Hungary,Iceland,India,Ireland,Israel,Italy,Japan,Latvia,Lithuania,Luxembourg,Malta,Mexico,Netherlands,New Zealand,Norway,Poland,Portugal,Romania,Singapore,Slovakia,Slovenia,South Africa,South Korea,Spain,Sweden,Switzerland,Türkiye,United Arab Emirates,United Kingdom,United States';

/**
 * Both texts are stored as they stand, one row for each pair and in this order.
 */
const reportTypes: [name: string, description: string][] = [
  ["It's a spam", 'Unwanted promotions, or content that has nothing to do with the subject.'],
  ['Nudity or sexual activity', 'Explicit pictures or texts that do not belong here.'],
  ['Hate speech or symbols', 'Content that puts people down for who they are.'],
  ['Bullying or harassment', 'Insults, threats, or somebody who does not leave others alone.'],
  ['Scam or fraud', 'Somebody tries to get at money or personal data.'],
  ['False information', 'Claims that are wrong and can do harm.'],
  ['Violence or dangerous organizations', 'Content that shows or praises violence.'],
  ['Intellectual property violation', 'Pictures, texts or brands that belong to somebody else.'],
  ['Sale of illegal or regulated goods', 'Offers of things that may not be sold here.'],
  ['Suicide or self-injury', 'You are worried about somebody. We get in touch and offer help.'],
  ['Eating disorders', 'Content that praises or encourages an eating disorder.'],
  ['Something else', 'Tell us in your own words what is wrong.'],
];

/** What the shop shows around its products. */
export function addStorefront({ add, getPicture }: Collector): void {
  // A code may stand for several banners: 1133 gives three rows and 2211 one, so the code doesn't
  // identify a single row.
  for (const [code, banner] of sliderImages) {
    add(tables.sliderImages, { code, image: getPicture('banner', banner) });
  }
  // A chip opens the category of its name.
  for (const [title, garment, color] of categories) {
    // Chips and category rows come from the same list, which keeps their names equal. A title
    // written by hand here could lead to no category.
    const image = getPicture('product', 'Sand', 'circle', garment, color, 'plain');
    add(tables.homeChips, { title, image });
  }
  // New store products belong at the end of the list. addOrders asks for ids 1 and 3, and an entry
  // put in front would change what has been ordered and at what price.
  for (const [name, garment, color, price, description] of storeProducts) {
    // None of these products is Grey, so each stands out from the ground. A grey one would need
    // another.
    const image = getPicture('product', 'Grey', 'circle', garment, color, 'plain');
    add(tables.storeProducts, { name, price, description, image });
  }
  for (const name of countries.split(',')) add(tables.countries, { name });
  for (const [name, description] of reportTypes) add(tables.reportTypes, { name, description });
  // Adds a single row and sets no field, so whatever it holds comes from the table's own defaults.
  add(tables.shippingMethods, {});
}
