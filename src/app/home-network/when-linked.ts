import { whileInView } from '../core/in-view';

/** Runs `work` once, when a link has opened the page. */
export function whenLinked(isLinked: () => boolean, work: () => void): void {
  let isDone = false;
  whileInView(() => {
    if (isLinked() && !isDone) work();
    isDone = true;
  });
}
