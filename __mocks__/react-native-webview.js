/** Tests have no native web view. */
module.exports = { WebView: () => null };
