export { MultiselectDropdown } from './MultiselectDropdown';
