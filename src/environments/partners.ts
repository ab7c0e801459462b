import { environment } from './environment';
import { links } from './links';

/** Address of a partner's page. The local back end has one page for all partners. */
const site = (address: string) => (environment.recorder ? links.operatorWeb : address);

/** Addresses of the partners' web sites. */
export const partnerSites = {
  video: site('https://video.example/'),
  starSignIn: site('https://star.example/login'),
  starHelp: site('https://help.star.example/starplus_hc'),
  disneyHelp: site('https://help.disney.example/'),
} as const;

/** Last free days of the videos that a home's plan includes, as customers read them. */
export const benefitEnds = { combo: '31/03/2024', star: '30/06/2024' } as const;
