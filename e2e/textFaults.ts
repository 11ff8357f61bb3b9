/** Runs in the page: texts that are cut off, run out at a side, or lie over one another. */
export function findTextFaults(): string[] {
  const short = (text: string) => `"${text.trim().replace(/\s+/g, ' ').slice(0, 60)}"`;
  const texts: { text: string; owner: Element; box: DOMRect }[] = [];
  const faults = new Set<string>();
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    const node = walker.currentNode;
    const owner = node.parentElement;
    const text = node.textContent ?? '';
    if (!owner || !text.trim() || owner.closest('script, style, [inert]')) continue;
    // A text that wraps has one box per line, and each box is checked by itself.
    const range = document.createRange();
    range.selectNodeContents(node);
    for (const box of range.getClientRects()) {
      const x = box.left + box.width / 2;
      const y = box.top + box.height / 2;
      const top = document.elementFromPoint(x, y);
      // Skips a box whose middle is outside the window or covered by an unrelated element, such as
      // a dialog, since nobody sees that text.
      if (!top || !(top.contains(owner) || owner.contains(top))) continue;
      if (box.right > innerWidth + 1 || box.left < -1) faults.add(`out at a side: ${short(text)}`);
      texts.push({ text, owner, box });
    }
    const frame = owner.closest('[dir]') ?? owner;
    const { overflowX, overflowY } = getComputedStyle(frame);
    // The spare pixels let rounded sizes pass; only a frame that doesn't show its overflow can cut
    // a text.
    const isCut =
      (overflowX !== 'visible' && frame.scrollWidth > frame.clientWidth + 1) ||
      (overflowY !== 'visible' && frame.scrollHeight > frame.clientHeight + 3);
    if (isCut && frame.clientWidth > 0) faults.add(`cut: ${short(text)}`);
  }
  for (const [index, one] of texts.entries()) {
    // Looks only at later texts, so each pair is compared once.
    for (const other of texts.slice(index + 1)) {
      if (one.owner === other.owner) continue;
      const width =
        Math.min(one.box.right, other.box.right) - Math.max(one.box.left, other.box.left);
      const height =
        Math.min(one.box.bottom, other.box.bottom) - Math.max(one.box.top, other.box.top);
      // Line boxes of neighbours may touch a little. With heights of 20 and 16 the limit is 5.6,
      // so an overlap of 5 passes and one of 6 is a fault.
      const least = Math.min(one.box.height, other.box.height) * 0.35;
      if (width > 3 && height > least) {
        faults.add(`one over the other: ${short(one.text)} ${short(other.text)}`);
      }
    }
  }
  return [...faults];
}
