/** Whether the app runs as an installed web app. */
export function isPWA(): boolean {
  const { standalone } = window.navigator as Navigator & { standalone?: boolean };
  return (
    window.matchMedia('(display-mode: standalone)').matches ||
    standalone === true ||
    document.referrer.includes('android-app://')
  );
}
