import type { RendererFactory2 } from '@angular/core';

/**
 * Keeps a page current while the browser translates it. Browsers put another node in the place of each text, but
 * Angular goes on changing and removing the old one: a new date would never appear. So the old node returns to the
 * page when it changes, and the browser translates it anew.
 */
export function renewTranslations(renderers: RendererFactory2, signal: AbortSignal): void {
  const originals = new WeakMap<Node, Text>();
  const observer = new MutationObserver((changes) => {
    let parent: Node | undefined;
    let text: Text | null | undefined;
    let translation: ChildNode | undefined;
    // Some browsers replace a text in one step, others in two.
    for (const { target, removedNodes, addedNodes } of changes) {
      if (target !== parent) text = translation = undefined;
      parent = target;
      const added = addedNodes[0];
      // A translation may itself be replaced, as by one in another language.
      const removed = originals.get(removedNodes[0]!) ?? removedNodes[0];
      // Safari first removes all texts of a paragraph. If there are several, their translations can't be told apart.
      if (removed instanceof Text) text = text === undefined || text === removed ? removed : null;
      const isWords = added instanceof Text || added?.nodeName === 'FONT';
      if (isWords && added.parentNode === target) translation = added as ChildNode;
      if (!text || !translation) continue;
      // Firefox and Ionic only take a text out and put it back.
      if (!text.parentNode) {
        originals.set(translation, text);
        returnOnChange(text, translation);
      }
      text = translation = undefined;
    }
  });
  observer.observe(document.body, { childList: true, subtree: true });
  signal.addEventListener('abort', () => observer.disconnect());
  // Drops the changes that Angular has made itself.
  renderers.end = () => void observer.takeRecords();
}

/** Angular changes a text by its `nodeValue`, and Ionic by its `data`. Both remove it by `remove`. */
function returnOnChange(text: Text, translation: ChildNode): void {
  const value = {
    configurable: true,
    get: () => text.textContent,
    set(changed: string) {
      if (!text.isConnected) translation.replaceWith(text);
      text.textContent = changed;
    },
  };
  Object.defineProperties(text, { nodeValue: value, data: value });
  text.remove = () => {
    if (!text.isConnected) translation.remove();
    text.parentNode?.removeChild(text);
  };
}
