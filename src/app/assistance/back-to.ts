import { onBackKey } from '../core/back-key';
import { stepTo } from './addresses';

/** Makes the phone's back key open `page`, and returns `page` for the header's arrow. */
export function backTo(page: string): string {
  const step = stepTo();
  onBackKey(() => void step(page, true));
  return page;
}
