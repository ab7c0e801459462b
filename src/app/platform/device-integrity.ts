import { CanActivateFn } from '@angular/router';

/** Where the operator's build checks that nobody has tampered with the phone. Here every phone passes. */
export const deviceIntegrityGuard: CanActivateFn = () => true;
