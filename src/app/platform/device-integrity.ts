import { CanActivateFn } from '@angular/router';

/** Place for the operator's check that nobody has tampered with the phone. Here every phone passes. */
export const deviceIntegrityGuard: CanActivateFn = () => true;
