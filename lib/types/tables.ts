/*
 * Describes where records are kept. A datasource is either a database with tables or an API with
 * collections of endpoints, and its `type` says which. Tables hold fields, and a field that is a
 * relation leads on to another table by `tableId` and `datasourceId`.
 */
import type { endpointTypes } from '../platformConstants';
import type { ValueOf } from './basics';
import type { Template } from './values';

export type RelationType = 'belongsTo' | 'hasMany' | 'manyToMany' | 'manyToManyReverse';

export interface Relation {
  type: RelationType;
  tableId: string;
  datasourceId: string;
}

/**
 * Plain kinds are strings and a relation is an object, so code has to rule out the strings before
 * it reads `tableId`.
 */
export type FieldType =
  | 'text'
  | 'number'
  | 'boolean'
  | 'date'
  | 'dateOnly'
  | 'image'
  | 'file'
  | 'password'
  | 'location'
  | Relation;

export interface Field {
  name: string;
  type: FieldType;
  isPrimaryField?: boolean;
  reciprocal?: { name: string; fieldId: string; tableId: string };
  /** Updates of this field wait for the service: neither shown ahead nor sent later. */
  requiresValidation?: boolean;
}

export interface Endpoint {
  id: string;
  type: ValueOf<typeof endpointTypes>;
  enabled?: boolean;
  url?: string;
  method?: 'get' | 'post' | 'put' | 'delete';
  isList?: boolean;
  /** The member of a list answer that holds the rows. */
  collectionPath?: string;
}

/** A table; with type "api" the service fetches its records from elsewhere. */
export interface Table {
  name: string;
  fields: Record<string, Field>;
  tableId: string;
  orderedFields: string[];
  type?: 'api';
  auth?: { value: string | Template; [key: string]: unknown }[];
  /**
   * Unlike an `Endpoint`, the address may be a template with bindings; other members are `unknown`
   * and need a check before use.
   */
  endpoints?: Record<string, { url: string | Template; [key: string]: unknown }>;
}

export interface DatabaseDatasource {
  auth: { table: string };
  type: 'plimb-backend';
  tables: Record<string, Table>;
}

export interface ApiCollection {
  baseURL: string;
  endpoints: Endpoint[];
  primaryKeyField?: string;
  primaryKeyType?: 'url';
}

interface ApiAuth {
  endpoint: { collectionId: string; endpointId: string };
  tokenSource: { fieldId: string };
}

export interface ApiDatasource {
  auth?: { login?: ApiAuth; signup?: ApiAuth };
  type: 'api';
  baseURL: string;
  collections: Record<string, ApiCollection>;
}

/**
 * Testing `type` narrows the union: 'api' gives access to `collections`, 'plimb-backend' to
 * `tables`.
 */
export type Datasource = DatabaseDatasource | ApiDatasource;
