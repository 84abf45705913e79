/*
 * Turns the ranges of the catalog into shop products with pictures, colors, sizes and tags. The
 * shelves come first, because a product refers to them by id, and maps from name to id connect the
 * two. Then clothes and extras are mixed into one list, whose index sets a product's age.
 * Suggestions are linked only when all products exist, and the odd products come last and stay out
 * of the returned ids, so steps that work from that list don't meet them.
 */
import { tables } from '../../app/definition/tables';
import { accessories } from './accessories';
import { categories, type Range } from './catalog';
import { clothes } from './clothes';
import { DAYS, getTimeAgo, HOURS, type Chooser } from './createChooser';
import type { Collector } from './createCollector';
import { colors, type ColorName } from './pictures/colors';
import type { GarmentName } from './pictures/garments';
import type { Look } from './pictures/placeGarment';
import type { SceneName } from './pictures/productPicture';
import { shoes } from './shoes';

const extras = [...shoes, ...accessories];
const ranges = [...clothes, ...extras];

const grounds: ColorName[] = ['Sand', 'Blush', 'Sky', 'Sage', 'Lilac', 'Mustard', 'Ivory', 'Coral'];

const hanging: GarmentName[] = ['dress', 'tee', 'tank', 'shirt', 'coat', 'blazer', 'kimono'];
const lying: GarmentName[] = ['skirt', 'jeans', 'shorts', 'swimsuit', 'bikini', 'scarf', 'gloves'];

/**
 * The way a piece is shown follows from its garment. Whatever is in neither list, such as shoes or
 * bags, stands on a plinth or the floor, so a new garment that should hang has to be entered
 * above.
 */
function getScenes(garment: GarmentName): SceneName[] {
  if (hanging.includes(garment)) return ['hanger', 'arch', 'circle'];
  return lying.includes(garment) ? ['arch', 'circle'] : ['plinth', 'floor', 'circle'];
}

/**
 * A range names one of these keys in its sizes field. All values also go into the sizes table, in
 * this order.
 */
const sizeNames = {
  clothes: ['XS', 'S', 'M', 'L', 'XL'],
  shoes: ['36', '37', '38', '39', '40', '41', '42'],
  one: ['One size'],
};

/** The tags of the home page come first. */
const tagNames =
  'Summer,Party,Office,Weekend,Linen,Cozy,Vacation,Gifts,Cotton,Denim,Sport,Wool,Basics'.split(',');

const brandNames = [
  'Korve Studio',
  'Atelier Nord',
  'Maison Prune',
  'Field & Thread',
  'Ostara',
  'Blue Heron',
];

/**
 * Relies on names and ids having the same order. If a name occurs twice, the later id wins.
 */
const getNumbers = (names: readonly string[], ids: number[]) =>
  new Map(names.map((name, index) => [name, ids[index] ?? 0]));

/** Everything that products are sorted by, with the ids by name. */
function addShelves({ add, getPicture }: Collector, { pick }: Chooser) {
  const addAll = (names: readonly string[], addOne: (name: string, index: number) => number) =>
    getNumbers(names, names.map(addOne));

  // Keeps one range for each subcategory; if two share a name, the later one provides the garment
  // and models for its picture.
  const subcategories = new Map(ranges.map((range) => [range.subcategory, range]));
  return {
    colors: addAll(Object.keys(colors), (name) =>
      add(tables.productColors, { name, icon: getPicture('swatch', name) }),
    ),
    sizes: addAll(Object.values(sizeNames).flat(), (size) =>
      add(tables.sizes, { size, numeralSize: Number(size) || null }),
    ),
    tags: addAll(tagNames, (tag, index) => add(tables.productTags, { tag, sortNumber: index + 1 })),
    brands: addAll(brandNames, (name) => add(tables.brands, { name })),
    categories: getNumbers(
      categories.map(([name]) => name),
      categories.map(([name, garment, color, ground], index) =>
        add(tables.categories, {
          name,
          sortNumber: index + 1,
          image: getPicture('product', ground, 'arch', garment, color, 'plain'),
        }),
      ),
    ),
    subcategories: addAll([...subcategories.keys()], (name) => {
      const { garment, category, models } = subcategories.get(name) as Range;
      // Skips Ivory models for the picture. A range needs at least one model in another color, or
      // there is nothing to pick from.
      const [, color, print] = pick(models.filter(([, shade]) => shade !== 'Ivory'));
      return add(tables.subcategories, {
        name,
        categoryTitle: category,
        image: getPicture('product', pick(grounds), 'circle', garment, color, print),
      });
    }),
  };
}

/** The phrase by which a page finds the pieces of a collection. */
const collections: Partial<Record<string, string>> = {
  Dresses: 'Part of our spring 2024 dress collection.',
  Tops: 'Part of our spring 2024 tops collection.',
};

/**
 * Cuts a raised price to two decimals: 24.99 times 1.25 is 31.2375 and becomes 31.24.
 */
const roundPrice = (price: number) => Math.round(price * 100) / 100;

/** Products at the limits of what a page has to bear: a long name, no picture, huge numbers. */
function addOddProducts({ add, getPicture }: Collector): void {
  // They are neither the oldest nor the newest, so that no list begins with them.
  const createdAt = getTimeAgo(130 * DAYS);
  // At 130 days this is as old as the regular product with index 90, since those start at 100 days
  // and go back eight hours each. A list of 91 or fewer would make it one of the oldest.
  add(tables.product, {
    name: 'The Endlessly Versatile Four-Season Reversible Wool and Cashmere Wrap Coat with Detachable Hood, Belt and Seven Pockets',
    description: 'A coat with a name as long as its sleeves. '.repeat(30).trim(),
    price: 1234567.89,
    displayPrice: 1234567.89,
    image: getPicture('product', 'Lilac', 'hanger', 'coat', 'Plum', 'checks'),
    inventory: 1_000_000,
    createdAt,
    tagText: 'limits',
  });
  add(tables.product, {
    name: 'Mystery Box',
    description: 'No picture, no price.',
    createdAt,
    tagText: 'limits',
  });
}

/** Fills the shop with products, in no order. Gives their ids. */
export function addProducts(collector: Collector, chooser: Chooser): number[] {
  const { add, getPicture } = collector;
  const { between, isLikely, pick, pickOther, pickSome } = chooser;
  const shelves = addShelves(collector, chooser);
  // A name that isn't on the shelf is left out without an error, so a misspelled tag or category
  // just goes missing from the product.
  const getIds = (shelf: Map<string, number>, names: string[]) =>
    names.flatMap((name) => shelf.get(name) ?? []);

  const shuffle = (from: Range[]) => {
    const models = from.flatMap((range) => range.models.map((model) => ({ range, model })));
    // Asking for as many as there are gives all of them, in random order.
    return pickSome(models, models.length);
  };
  const others = shuffle(extras);
  // Two clothes, then something to go with them.
  const models = shuffle(clothes).flatMap((item, index) =>
    index % 2 ? [item, ...others.splice(0, 1)] : [item],
  );
  // The splice above takes the used extras out of others, so this has to come after it: what is
  // left goes to the end, and nothing appears twice. The start reads clothes, clothes, extra,
  // clothes, clothes, extra.
  const products = [...models, ...others].map(({ range, model }, index) => {
    const { garment, category, subcategory, sizes, tags, about } = range;
    const [name, color, print, price] = model;
    const scenes = getScenes(garment);
    const draw = (look: Look, scene: SceneName) => {
      // Leaves out the garment's own color, or it would vanish against its ground.
      const ground = pick(grounds.filter((other) => other !== look.color));
      return getPicture('product', ground, scene, look.garment, look.color, look.print);
    };

    const otherColors = Object.keys(colors).filter((other) => other !== color) as ColorName[];
    // A "Red Carpet" shoe is red.
    const ownColors = [
      color,
      ...(name.includes(color) ? [] : pickSome(otherColors, between(1, 3))),
    ];
    const scene = pick(scenes);
    const image = draw({ garment, color, print }, scene);
    // The selling price stays as it is, and the old price is worked out from it: 40 times 1.25 is
    // 50, and 40 is 20% less, as the badge says. Changing one of the two numbers means changing
    // the other.
    const isReduced = isLikely(0.2);
    // Only some categories have a phrase. Otherwise this is an empty string, and the trim below
    // removes the space that join leaves behind.
    const collection = isLikely(0.5) ? (collections[category] ?? '') : '';
    // Tanks always belong to the sleeveless collection, dresses in about two of five cases.
    const isSleeveless = garment === 'tank' || (garment === 'dress' && isLikely(0.4));

    const id = add(tables.product, {
      name,
      description: [...pickSome(about, between(2, 3)), collection].join(' ').trim(),
      price,
      displayPrice: price,
      markdownPrice: isReduced ? roundPrice(price * 1.25) : null,
      percentOff: isReduced ? getPicture('badge', 20) : null,
      image,
      colorList: getPicture('swatch', color),
      categories: getIds(shelves.categories, [category]),
      subcategories: getIds(shelves.subcategories, [subcategory]),
      colors: getIds(shelves.colors, ownColors),
      colorCount: ownColors.length,
      colorCountText: `${ownColors.length} ${ownColors.length === 1 ? 'color' : 'colors'}`,
      sizes: getIds(shelves.sizes, sizeNames[sizes]),
      hasSize: sizes !== 'one',
      hasColor: true,
      tags: getIds(shelves.tags, tags),
      tagText: [...tags, subcategory].join(', ').toLowerCase(),
      brand: shelves.brands.get(pick(brandNames)),
      inventory: isLikely(0.05) ? 0 : between(3, 80),
      recentlySeen: index % 16 === 0,
      quantity: 1,
      weight: between(1, 40) / 10,
      specialCollectionId: isSleeveless ? 5001 : null,
      createdAt: getTimeAgo(100 * DAYS + index * 8 * HOURS),
    });

    const addImage = (picture: typeof image, of: ColorName) =>
      add(tables.productImages, { image: picture, product: id, color: shelves.colors.get(of) });
    addImage(image, color);
    addImage(draw({ garment, color, print }, 'close'), color);
    // Each further color gets a picture in another scene. A product with a single color is drawn
    // once more in its own, so that it also has three pictures; one with four colors has five.
    for (const other of ownColors.length > 1 ? ownColors.slice(1) : [color]) {
      addImage(draw({ garment, color: other, print }, pickOther(scenes, scene)), other);
    }
    return id;
  });
  // Needs the finished list, as a product may suggest one that was added after it.
  for (const id of products) {
    collector.link(tables.product.suggestedProducts, id, pickSome(products, 4));
  }
  addOddProducts(collector);
  return products;
}
