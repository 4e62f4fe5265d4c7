/** Lets the browser keep the app, for starts without a connection, and receive push messages for it. */
export async function registerServiceWorker(): Promise<void> {
  // Browsers have it only for pages that come over a safe connection.
  if ('serviceWorker' in navigator) await navigator.serviceWorker.register('navira-sdk-sw.js');
}
