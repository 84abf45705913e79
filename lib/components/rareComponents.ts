// They share one script: what two scripts have in common would be fetched at every start.
export { LocationInput } from './location/LocationInput';
export { Table } from './table/Table';
