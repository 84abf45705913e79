/*
 * Gathers the cart screens into one flat list, spreading `compactCarts` because it is itself an
 * array.
 */
import { cart16 } from './cart16';
import { cart2 } from './cart2';
import { cartEmpty } from './cartEmpty';
import { compactCarts } from './compactCarts';
import { cart8, cart9 } from './itemCarts';

export const screens = [cart16, cart2, cart9, cart8, ...compactCarts, cartEmpty];
