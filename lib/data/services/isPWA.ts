/** Whether the app runs as an installed web app. A phone has none of what is asked here. */
export function isPWA(): boolean {
  try {
    const { standalone } = window.navigator as Navigator & { standalone?: boolean };
    return (
      window.matchMedia('(display-mode: standalone)').matches ||
      standalone === true ||
      document.referrer.includes('android-app://')
    );
  } catch {
    return false;
  }
}
