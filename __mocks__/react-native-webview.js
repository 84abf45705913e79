/** Tests have no native web view. */
module.exports = { WebView: 'WebView' };
