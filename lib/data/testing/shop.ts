import type { DatabaseDatasource } from '../../types';

/** A small shop: users follow each other, and order lines of products. */
export const shop: DatabaseDatasource = {
  type: 'plimb-backend',
  auth: { table: 'users' },
  tables: {
    users: {
      name: 'Users',
      tableId: 'users',
      orderedFields: ['email', 'following'],
      fields: {
        email: { name: 'Email', type: 'text' },
        following: {
          name: 'Following',
          type: { type: 'manyToMany', tableId: 'users', datasourceId: 'shop' },
        },
      },
    },
    products: {
      name: 'Products',
      tableId: 'products',
      orderedFields: ['name', 'price', 'image'],
      fields: {
        name: { name: 'Name', type: 'text' },
        price: { name: 'Price', type: 'number' },
        image: { name: 'Image', type: 'image' },
      },
    },
    orders: {
      name: 'Orders',
      tableId: 'orders',
      orderedFields: ['buyer', 'lines', 'completed'],
      fields: {
        buyer: {
          name: 'Buyer',
          type: { type: 'belongsTo', tableId: 'users', datasourceId: 'shop' },
        },
        lines: {
          name: 'Lines',
          type: { type: 'hasMany', tableId: 'products', datasourceId: 'shop' },
        },
        completed: { name: 'Completed', type: 'boolean', requiresValidation: true },
      },
    },
  },
};
