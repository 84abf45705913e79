/*
 * Hands onDemand one import for both components, so they share it.
 */
import { onDemand } from '../shared/onDemand';

const load = () => import('./components');

export const NavigationBar = onDemand(load, 'NavigationBar');
export const SideNav = onDemand(load, 'SideNav');
