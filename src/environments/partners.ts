import { environment } from './environment';

/** Web sites of partners; of a build against the local back end one of its pages. */
export const partnerSites = {
  video: environment.recorder ? environment.links.operatorWeb : 'https://video.example/',
} as const;
