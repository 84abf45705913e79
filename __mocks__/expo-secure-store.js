/** In tests the device's storage for secrets is a record in memory. */
const items = new Map();

module.exports = {
  getItemAsync: async (key) => items.get(key) ?? null,
  setItemAsync: async (key, value) => void items.set(key, value),
  deleteItemAsync: async (key) => void items.delete(key),
};
