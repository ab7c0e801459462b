import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { MainRoutes } from '../core/constants/main-routes';

type Id = string | number;

const hub = `/${MainRoutes.assistance}`;
const flow = `/${MainRoutes.assistance_extranet}`;
/** Encodes a ticket's id as one part of an address: it may come from a reply or a link. */
const segment = (id: Id) => encodeURIComponent(id);

/** Addresses of the pages of a diagnosis. */
export const FaultPages = {
  hub,
  picker: `${hub}/assistance-select`,
  internetMenu: `${hub}/assistance-select-submenu`,
  others: `${flow}/assistence-otros`,
  internetStart: `${flow}/assistance-internet/internet-slider`,
  internetForm: `${flow}/assistance-internet/internet-formulario`,
  internetProgress: `${flow}/assistance-internet/internet-progress`,
  internetWait: (id: Id) => `${flow}/assistance-internet/internet-technical/${segment(id)}`,
  tvStart: `${flow}/assistance-tv/tv-slider`,
  tvForm: `${flow}/assistance-tv/tv-formulario`,
  tvProgress: `${flow}/assistance-tv/tv-progress`,
  tvWait: (id: Id) => `${flow}/assistance-tv/tv-technical/${segment(id)}`,
  mobileStart: `${flow}/assistance-movil`,
  mobileProgress: `${flow}/assistance-movil/movil-progress-spinner`,
  mobileSolved: (id: Id) => `${flow}/assistance-movil/movil-technical-solved/${segment(id)}`,
  verdict: (id: Id) => `${flow}/assistance-fault/${segment(id)}`,
  report: (id: Id) => `${flow}/assistance-fault-report/${segment(id)}/report`,
  adviser: (id: Id, why: string) => `${flow}/assistance-whatsapp/${segment(id)}/${segment(why)}`,
  confirmation: (kind: string) => `${flow}/assistance-confirmation/${segment(kind)}`,
} as const;

/** Page of the frequent questions, and page of one group. */
export const QUESTIONS = `${hub}/assistance-question`;
export const QUESTION_SECTION = `${QUESTIONS}/question_section`;

/** Opens a page in place of the present one, so that back never leads into a step that is over. */
export function stepTo(): (page: string, isBack?: boolean) => Promise<boolean> {
  const nav = inject(NavController);
  return (page, isBack = false) =>
    nav.navigateForward(page, {
      replaceUrl: true,
      animationDirection: isBack ? 'back' : 'forward',
    });
}
