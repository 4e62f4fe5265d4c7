let steps = 0;

/** What the page hears when the traveller goes back in the browser. */
export function goBack(): void {
  history.replaceState({ steps: ++steps }, '');
  dispatchEvent(new PopStateEvent('popstate'));
}
