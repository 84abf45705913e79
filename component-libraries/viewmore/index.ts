export { Viewmore } from './Viewmore';
