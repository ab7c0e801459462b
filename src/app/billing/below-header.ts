import { Phone } from '../platform/phone';

/** Where a cover begins that leaves the page's header in view. */
export const belowHeader = ({ isIos }: Phone) => ({ top: isIos && innerHeight <= 667 ? 76 : 56 });
