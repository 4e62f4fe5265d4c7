/**
 * Ends the browser's subscription to push messages, if there is one. The next one has another endpoint, which the
 * airline doesn't know. Apart from `WebPush`, which the first load doesn't need. Never fails.
 */
export async function endPushMessages(): Promise<void> {
  try {
    const worker = await navigator.serviceWorker.getRegistration();
    const subscription = await worker?.pushManager.getSubscription();
    await subscription?.unsubscribe();
  } catch {
    // The next sign-in tries again.
  }
}
