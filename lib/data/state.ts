/*
 * Joins the reducers of the slices in one map and derives the type of the whole state from it.
 */
import { authReducer } from './slices/auth';
import { creationsReducer } from './slices/creations';
import { dataReducer } from './slices/dataReducer';
import { formInputsReducer } from './slices/formInputs';
import { imagesReducer } from './slices/images';
import { locationReducer } from './slices/location';
import { notificationsReducer } from './slices/notificationBanner';
import { pushTreeReducer } from './slices/pushTree';
import { randomReducer } from './slices/random';
import { toastsReducer } from './slices/toasts';

/** The slices of the store. Each one has its operations and selectors in its own file. */
export const reducers = {
  data: dataReducer,
  auth: authReducer,
  notifications: notificationsReducer,
  formInputs: formInputsReducer,
  creations: creationsReducer,
  toasts: toastsReducer,
  random: randomReducer,
  location: locationReducer,
  pushTreeMap: pushTreeReducer,
  images: imagesReducer,
};

/**
 * A slice added to the map appears here by itself. The keys are also what selectors read:
 * getCurrentToast looks under `toasts`, so renaming that key would break it.
 */
export type RootState = {
  [Slice in keyof typeof reducers]: ReturnType<(typeof reducers)[Slice]>;
};
