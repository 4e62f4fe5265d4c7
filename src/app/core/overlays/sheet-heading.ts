import { focusHeading, mainAction } from '../focus-heading';

/**
 * Labels a sheet for screen readers after its heading, and again when that changes: Ionic's dialog can't refer to a
 * heading outside its shadow root. The new heading gets the focus, unless a control that is still there has it.
 */
export function followHeading(modal: HTMLIonModalElement): void {
  const dialog = modal.shadowRoot?.querySelector('[role=dialog]');
  const follow = () => {
    const headings = [...modal.querySelectorAll<HTMLElement>('h1, h2')];
    const heading = headings.find(({ textContent }) => textContent.trim());
    const [before, name] = [dialog?.getAttribute('aria-label'), heading?.textContent.trim()];
    if (!heading || !name || name === before) return;
    dialog?.setAttribute('aria-label', name);
    if (before && document.activeElement?.matches(`body, ion-modal, ${mainAction}`)) focusHeading(heading);
  };
  new MutationObserver(follow).observe(modal, { subtree: true, childList: true, characterData: true });
}
