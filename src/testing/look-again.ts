/** Back from another tab, which browsers announce twice, and there for a while. Needs a faked `setInterval`. */
export function lookAgain(): void {
  document.dispatchEvent(new Event('visibilitychange'));
  window.dispatchEvent(new Event('focus'));
  vi.advanceTimersByTime(1000);
}
