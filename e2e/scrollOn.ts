import type { Locator } from '@playwright/test';

/** Scrolls the list around an element by one screen. Returns false at the end of the list. */
export const scrollOn = (within: Locator): Promise<boolean> =>
  within.evaluate((element) => {
    const scrolls = ({ scrollHeight, clientHeight }: Element) => scrollHeight > clientHeight + 1;
    let list: Element | null = element;
    while (list && !(scrolls(list) && /auto|scroll/.test(getComputedStyle(list).overflowY))) {
      list = list.parentElement;
    }
    if (!list) return false;
    const before = list.scrollTop;
    list.scrollTop += list.clientHeight - 60;
    return list.scrollTop > before;
  });
