/** Whether a button has no effect: it is disabled, or refuses while something is missing. */
export function isOff(button: Element | null | undefined): boolean {
  return (button as HTMLButtonElement).disabled || !!button?.closest('[aria-disabled=true]');
}
