import { focusHeading, mainAction } from '../focus-heading';

/**
 * Labels a sheet for screen readers after its heading, and again when that changes: Ionic's dialog can't refer to a
 * heading outside its shadow root. The new heading gets the focus, unless another sheet or a control other than the
 * main action has it.
 */
export function followHeading(modal: HTMLIonModalElement): void {
  const dialog = modal.shadowRoot?.querySelector('[role=dialog]');
  const follow = () => {
    const headings = [...modal.querySelectorAll<HTMLElement>('h1, h2')];
    const heading = headings.find(({ textContent }) => textContent.trim());
    const [before, name] = [dialog?.getAttribute('aria-label'), heading?.textContent.trim()];
    if (!heading || !name || name === before) return;
    dialog?.setAttribute('aria-label', name);
    const free = [document.body, modal, ...modal.querySelectorAll(mainAction)];
    if (before && free.includes(document.activeElement!)) focusHeading(heading);
  };
  new MutationObserver(follow).observe(modal, { subtree: true, childList: true, characterData: true });
}
