/*
 * Builds four screens that ask for a color and a size before a product goes into the cart. They
 * share one layout of pictures, product head, selects and add button, which reads the product from
 * the route and so needs one. The settings vary the title, the pictures, the selects and the step
 * after adding.
 */
import { back, go, type Step } from '../../builder/actions';
import { appBar } from '../../builder/library';
import { stack, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { product } from '../../definition/tables/products';
import type { ScreenKey } from '../ids';
import { addBar, bothSelects, offeredSelects, pictureStrip, productHead } from './picker';

interface PickerPageSettings {
  title?: string;
  pictures?: Part;
  /**
   * Defaults to selects for just the options that the product has. `bothSelects` shows the two
   * regardless, while the add button still waits for the offered ones.
   */
  selects?: Part[];
  /** Where it goes once the product is in the cart. */
  leadOn: Step;
}

/** A picker under an app bar that closes it. */
const pickerPage = (
  key: ScreenKey,
  { title, pictures = pictureStrip(), selects = offeredSelects, leadOn }: PickerPageSettings,
) =>
  screen(key, {
    needs: [product],
    header: [appBar('appBar', { title, right: [{ icon: 'clear', action: back() }] })],
    body: stack(88, 16, [pictures, productHead, ...selects]),
    footer: [addBar(leadOn)],
  });

export const pickerPages = [
  pickerPage('addToCartSheet', { leadOn: go('productPage', 'float_up') }),
  pickerPage('addToCartSheet2', { leadOn: go('productOverview', 'slide_down') }),
  pickerPage('productOptions', {
    title: 'Screen Title',
    pictures: pictureStrip(180),
    selects: bothSelects,
    leadOn: go('addedToCart', 'none'),
  }),
  pickerPage('productOptions2', { title: 'Screen Title', leadOn: back() }),
];
