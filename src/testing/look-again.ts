/** Returns from another tab, for which browsers send two events, and waits. Needs a fake `setInterval`. */
export function lookAgain(): void {
  document.dispatchEvent(new Event('visibilitychange'));
  window.dispatchEvent(new Event('focus'));
  vi.advanceTimersByTime(1000);
}
