import { onBackKey } from '../core/back-key';
import { stepTo } from './addresses';

/** Way back from a page of the diagnosis: the phone's key takes it, as the header's arrow does. */
export function backTo(page: string): string {
  const step = stepTo();
  onBackKey(() => void step(page, true));
  return page;
}
