/**
 * Shows the page in a browser's iframe, which gets no src when the address is empty.
 */
export interface WebViewFrameProps {
  address: string;
  title?: string;
}

export const WebViewFrame = ({ address, title }: WebViewFrameProps) => (
  <iframe src={address || undefined} title={title} style={style} />
);

const style = { flexGrow: 1, width: '100%', border: 'none', background: 'transparent' };
