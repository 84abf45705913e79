/*
 * Keeps the products, the order of the list and the liked ids in one Redux store. Callers dispatch
 * thunks or plain operations; a thunk asks the service and passes the answer on as an operation,
 * and the reducer builds a new state from it without touching the old one. Rows are found by going
 * through `ids` and looking each one up in `products`.
 */
import { applyMiddleware, legacy_createStore as createStore } from 'redux';
import { thunk, type ThunkAction, type ThunkDispatch } from 'redux-thunk';
import { getLiked, getProducts, putPrice, type Product } from './service';

export interface State {
  products: Readonly<Record<number, Product>>;
  /** In the order of the list. */
  ids: readonly number[];
  liked: Readonly<Record<number, boolean>>;
}

type Operation =
  | { type: 'products/loaded'; products: Product[]; liked: number[] }
  | { type: 'products/changed'; id: number; change: Partial<Product> }
  | { type: 'products/liked'; id: number; liked: boolean };

function reduce(state: State = { products: {}, ids: [], liked: {} }, operation: Operation): State {
  if (operation.type === 'products/loaded') {
    // Loaded products join the ones already known, while `ids` and `liked` are replaced whole. If
    // 1 was known and a search finds 3 and 7, `products` holds all three, but `ids` is [3, 7].
    return {
      products: {
        ...state.products,
        ...Object.fromEntries(operation.products.map((product) => [product.id, product])),
      },
      ids: operation.products.map(({ id }) => id),
      liked: Object.fromEntries(operation.liked.map((id) => [id, true])),
    };
  }
  if (operation.type === 'products/changed') {
    const { id, change } = operation;
    const product = state.products[id];
    // The same state object goes back for an unknown id, so a change alone never becomes a
    // half-filled product.
    if (!product) return state;
    return { ...state, products: { ...state.products, [id]: { ...product, ...change } } };
  }
  if (operation.type === 'products/liked') {
    return { ...state, liked: { ...state.liked, [operation.id]: operation.liked } };
  }
  return state;
}

export type Dispatch = ThunkDispatch<State, undefined, Operation>;
type Thunk = ThunkAction<Promise<void>, State, undefined, Operation>;

export const createProductStore = () =>
  createStore(reduce, undefined, applyMiddleware<Dispatch, State>(thunk));

export const loadProducts =
  (search: string): Thunk =>
  async (dispatch) => {
    // Both requests run side by side and land in one operation. If either fails, nothing is
    // dispatched and the state stays as it was.
    const [products, liked] = await Promise.all([getProducts(search), getLiked()]);
    dispatch({ type: 'products/loaded', products, liked });
  };

/** Shows the new price at once, and then what the service has stored. */
export const changePrice =
  (id: number, price: number): Thunk =>
  async (dispatch) => {
    dispatch({ type: 'products/changed', id, change: { price } });
    dispatch({ type: 'products/changed', id, change: await putPrice(id, price) });
  };

export const like = (id: number, liked: boolean): Operation => ({
  type: 'products/liked',
  id,
  liked,
});
