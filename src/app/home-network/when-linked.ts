import { whileInView } from '../core/in-view';

/** Does what a link asks of its page, once. */
export function whenLinked(isLinked: () => boolean, work: () => void): void {
  let isDone = false;
  whileInView(() => {
    if (isLinked() && !isDone) work();
    isDone = true;
  });
}
