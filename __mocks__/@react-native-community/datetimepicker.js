/** Tests have no dialogs of the phone's: they answer in their place. */
module.exports = { DateTimePickerAndroid: { open: jest.fn() } };
