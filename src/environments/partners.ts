import { environment } from './environment';
import { links } from './links';

/** Against the local back end one of its pages stands for all of them. */
const site = (address: string) => (environment.recorder ? links.operatorWeb : address);

/** Web sites of partners. */
export const partnerSites = {
  video: site('https://video.example/'),
  starSignIn: site('https://star.example/login'),
  starHelp: site('https://help.star.example/starplus_hc'),
  disneyHelp: site('https://help.disney.example/'),
} as const;

/** Until when the videos that a home's plan includes can be had without cost, as customers read it. */
export const benefitEnds = { combo: '31/03/2024', star: '30/06/2024' } as const;
