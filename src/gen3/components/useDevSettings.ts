import { useEffect, useEffectEvent } from 'react';
import { addDevMenuEntry } from '@/platform/devMenu';

export type DevSetting = { title: string; callback: () => void };

/** Offers the entries in the developer menu while the caller is mounted. */
export function useDevSettings(entries: readonly DevSetting[]): void {
  const choose = useEffectEvent((title: string) =>
    entries.find((entry) => entry.title === title)?.callback(),
  );
  // As one text, so that a list made anew with the same titles leaves the menu alone.
  const titles = entries.map(({ title }) => title).join('\n');

  useEffect(() => {
    if (!titles) return;
    const withdrawals = titles
      .split('\n')
      .map((title) => addDevMenuEntry(title, () => choose(title)));
    return () => {
      for (const withdraw of withdrawals) withdraw();
    };
  }, [titles]);
}
