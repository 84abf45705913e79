import { when, type Step } from '../../builder/actions';
import { isEmpty, isFalse, isNotEmpty, isTrue } from '../../builder/conditions';
import { button } from '../../builder/library';
import { horizontalImageList } from '../../builder/libraryLists';
import { ascending, listed } from '../../builder/lists';
import {
  around,
  at,
  column,
  expectIf,
  group,
  inset,
  label,
  select,
  showIf,
  wide,
  type Part,
} from '../../builder/parts';
import { colors, fonts } from '../../builder/theme';
import { currency, picked, route, row, type Read } from '../../builder/values';
import type { FieldHandle } from '../../definition/tables/defineTable';
import { product, productColors, productImages, sizes } from '../../definition/tables/products';
import { saleBar } from '../shared/buyBar';
import { addToCart } from '../shared/cart';
import { isSignedIn, signUpFirst } from '../shared/guestCard';

/** Something in which the pieces of a product differ. */
export interface Option {
  /** Also the name of its select. */
  title: string;
  offered: Read;
  choices: Read;
  labels: FieldHandle;
}

export const color: Option = {
  title: 'Color',
  offered: route(product.hasColor),
  choices: route(product.colors),
  labels: productColors.name,
};

export const size: Option = {
  title: 'Size',
  offered: route(product.hasSize),
  choices: route(product.sizes),
  labels: sizes.size,
};

const sortedPictures = listed(route(product.images), { sort: ascending(productImages.id) });

/** So high that the choices below are in view on a small phone. */
export const pictureStrip = (width = 140, records = sortedPictures): Part =>
  horizontalImageList('pictures', wide(width * 1.5), {
    records,
    image: row(productImages.image),
    size: width,
    shape: 1,
  });

export const productHead: Part = column('product', 0, [
  label('name', inset(26), route(product.name), fonts.title),
  label('price', inset(28), currency(route(product.price)), fonts.amount),
]);

const optionSelect = ({ title, choices, labels }: Option) =>
  column(title, 6, [
    label('caption', inset(20), `${title}:`, { fontSize: 14, fontWeight: '500' }),
    select(title, inset(48), { label: title, options: choices, labels }),
  ]);

export const bothSelects: Part[] = [color, size].map(optionSelect);

/** A select for each option that the product has. */
export const offeredSelects: Part[] = [color, size].map((option) =>
  expectIf(isTrue(option.offered), optionSelect(option)),
);

const place = at(0, 0, 358, 48);

/** While the option is offered and not picked, an idle button asks for it in place of the part. */
function oncePicked({ title, offered, labels }: Option, part: Part): Part {
  const pick = picked(title, labels);
  const idle = button('idle', place, `Pick a ${title.toLowerCase()}`, undefined, {
    primaryColor: colors.divider,
  });
  const waiting = around('offered', [showIf(isEmpty(pick), idle), showIf(isNotEmpty(pick), part)]);
  return around(title, [expectIf(isTrue(offered), waiting), showIf(isFalse(offered), part)]);
}

/** "ADD TO CART", which works once everything that the product offers is picked. */
export function addBar(leadOn: Step): Part {
  const steps = [...addToCart({ color: color.title, size: size.title }), leadOn];
  const add = button('add', place, 'ADD TO CART', [signUpFirst(), ...when(isSignedIn, steps)]);
  return saleBar([
    group('button', { ...place, x: 16, y: 16 }, [oncePicked(color, oncePicked(size, add))]),
  ]);
}
