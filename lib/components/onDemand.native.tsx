// A phone has all of the code with it.
export { LocationInput, Table } from './rareComponents';
