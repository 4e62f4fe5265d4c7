import type { RendererFactory2 } from '@angular/core';

/**
 * Keeps a page current while the browser translates it. Chrome and Edge put a `<font>` in the place of each text.
 * Safari puts new texts in the place of a paragraph's, and may drop its comments. But Angular goes on changing the
 * old texts, and needs the comments to find the place of an `@if`. So all that a translation has removed returns at
 * once, with empty texts. When the app then changes an element's texts or children, the translation goes, the texts
 * get their words back, and the browser translates them anew. Firefox changes the texts themselves and needs no help.
 */
export function renewTranslations(renderers: RendererFactory2, signal: AbortSignal): void {
  const translations = new WeakSet<Node>();
  /** The words of the emptied texts. */
  const originals = new WeakMap<Node, string>();
  let isTranslated = false;

  // Receives what Angular hasn't changed itself: translations, and the changes that Ionic makes.
  const observer = new MutationObserver((changes) => {
    const removed = changes.flatMap(({ removedNodes }) => [...removedNodes]);
    const words = changes
      .flatMap(({ addedNodes }) => [...addedNodes])
      .filter((node) => isText(node) && !removed.includes(node));
    // Ionic only moves texts, or writes into them.
    if (!words.length || !removed.some((node) => isText(node) && !node.parentNode)) return renew(changes);
    isTranslated = true;
    for (const node of words) translations.add(node);
    // The children of each element as they were before, whatever the order in which they were removed.
    const before = new Map<Node, Node[]>();
    for (const { target, previousSibling, removedNodes, addedNodes } of changes.reverse()) {
      const children = before.get(target) ?? [...target.childNodes];
      children.splice(children.indexOf(previousSibling!) + 1, addedNodes.length, ...removedNodes);
      before.set(target, children);
    }
    for (const [parent, children] of before) {
      let next: Node | null = null;
      for (const node of children.reverse()) {
        if (!node.parentNode && node instanceof CharacterData) {
          if (!originals.has(node)) originals.set(node, node.data);
          node.data = '';
          parent.insertBefore(node, next);
        }
        if (node.parentNode === parent) next = node;
      }
    }
    observer.takeRecords();
  });

  /** Takes back the translation of each element in which the app has changed a text or a child. */
  function renew(changes: MutationRecord[]): void {
    if (!isTranslated) return;
    // First, since these texts have new words.
    for (const { target } of changes) originals.delete(target);
    for (const { target, removedNodes } of changes) {
      const parent = target instanceof Text ? target.parentNode : target;
      for (const node of [...removedNodes, ...(parent?.childNodes ?? [])]) {
        if (translations.has(node)) (node as ChildNode).remove();
        if (originals.has(node)) node.nodeValue = originals.get(node)!;
        originals.delete(node);
      }
    }
    observer.takeRecords();
  }

  observer.observe(document.body, { childList: true, characterData: true, subtree: true });
  signal.addEventListener('abort', () => observer.disconnect());
  renderers.end = () => renew(observer.takeRecords());
}

/** Whether a node is a text, or a translation of Chrome's. Comments come and go without a translation, too. */
const isText = ({ nodeName }: Node) => /#t|FONT/.test(nodeName);
