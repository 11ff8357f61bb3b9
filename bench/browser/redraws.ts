interface Fiber {
  tag: number;
  flags: number;
  child: Fiber | null;
  sibling: Fiber | null;
  alternate: Fiber | null;
}

declare global {
  interface Window {
    redrawn: number;
  }
}

/** Listens to React as its developer tools do. Runs in the page. */
export function countRedraws() {
  const COMPONENTS = [0, 11, 14, 15];
  const PERFORMED_WORK = 1;
  const count = (fiber: Fiber | null): number => {
    if (!fiber) return 0;
    const isDrawn = COMPONENTS.includes(fiber.tag) && fiber.flags & PERFORMED_WORK ? 1 : 0;
    // Both copies share a child when React skipped everything below, and flags down there are left
    // over from an earlier commit.
    const isUntouched = fiber.alternate && fiber.alternate.child === fiber.child;
    return isDrawn + (isUntouched ? 0 : count(fiber.child)) + count(fiber.sibling);
  };
  window.redrawn = 0;
  Object.assign(window, {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberUnmount: () => {},
      onPostCommitFiberRoot: () => {},
      onCommitFiberRoot: (_: number, root: { current: Fiber }) => {
        window.redrawn += count(root.current);
      },
    },
  });
}
