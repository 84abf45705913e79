let opened: Window | null = null;

/** Opens a page beside the app. Browsers allow that only right in a tap. */
export function open(address: string): void {
  opened = window.open(address, '_blank');
}

export function close(): void {
  opened?.close();
  opened = null;
}
