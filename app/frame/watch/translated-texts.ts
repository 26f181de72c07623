/**
 * Browsers translate a page by putting an element of their own, `<font>`, in the place of each text. React still holds the
 * old text: what it writes there nobody sees, and it fails when the text is to go. So an element gets its own texts back
 * just before React changes anything in it, and the browser translates them anew. The root of the product watches once
 * for all pages; no page needs to know of it.
 */
export function watchTranslation(): () => void {
  const watcher = new MutationObserver((changes) => {
    for (const change of changes) {
      // React has written into a text that isn't on the page any more.
      if (change.type === 'characterData' && !change.target.isConnected) giveBackTexts(homes.get(change.target));
    }
    for (const text of noteReplaced(changes)) watcher.observe(text, { characterData: true });
  });
  watcher.observe(document, { childList: true, subtree: true });
  return () => watcher.disconnect();
}

/** What the browser has done to the texts in an element, oldest first. */
const replaced = new WeakMap<Node, MutationRecord[]>();
/** Where a text stood that the browser has taken away. */
const homes = new WeakMap<Node, Node>();

/** Gives the texts that were taken away. */
function noteReplaced(changes: readonly MutationRecord[]): Text[] {
  const isTranslated = ({ addedNodes }: MutationRecord) => [...addedNodes].some(isTranslation);
  const elements = new Set(changes.filter(isTranslated).map(({ target }) => target));
  const texts: Text[] = [];
  for (const change of changes) {
    const { target, removedNodes } = change;
    if (!elements.has(target) || isTranslation(target)) continue;
    replaced.set(target, [...(replaced.get(target) ?? []), change]);
    for (const node of removedNodes) {
      if (!(node instanceof Text)) continue;
      homes.set(node, target);
      texts.push(node);
    }
  }
  if (texts.length > 0) helpReact();
  return texts;
}

function isTranslation(node: Node): boolean {
  return node.nodeName === 'FONT';
}

/** Takes back what the browser did to an element, the newest first. */
function giveBackTexts(element: Node | undefined): void {
  const changes = element && replaced.get(element);
  if (!changes) return;
  replaced.delete(element);
  for (const { addedNodes, removedNodes, previousSibling, nextSibling } of changes.reverse()) {
    // React may have emptied the element since, or the browser shows the page as it was.
    const around = [...addedNodes, previousSibling, nextSibling];
    if (around.some((node) => node && node.parentNode !== element)) continue;
    for (const node of removedNodes) element.insertBefore(node, nextSibling);
    for (const node of addedNodes) element.removeChild(node);
  }
}

let isHelping = false;

/** Only a page that is being translated needs this. */
function helpReact(): void {
  if (isHelping) return;
  isHelping = true;
  const { appendChild, insertBefore, removeChild } = Node.prototype;
  Object.assign(Node.prototype, {
    appendChild(this: Node, node: Node) {
      giveBackTexts(this);
      return appendChild.call(this, node);
    },
    insertBefore(this: Node, node: Node, next: Node | null) {
      giveBackTexts(this);
      return insertBefore.call(this, node, next);
    },
    removeChild(this: Node, node: Node) {
      giveBackTexts(this);
      return removeChild.call(this, node);
    },
  });
}
