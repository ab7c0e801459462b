import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { MainRoutes } from '../core/constants/main-routes';
import {
  AssistanceRoutes as A,
  InternetDiagnosisRoutes as I,
  MobileDiagnosisRoutes as M,
  TvDiagnosisRoutes as T,
} from '../core/constants/routes';

type Id = string | number;

const hub = `/${MainRoutes.assistance}`;
const flow = `/${MainRoutes.assistance_extranet}`;
/** A ticket's id comes from replies and addresses. */
const segment = (id: Id) => encodeURIComponent(id);

/** Where the pages of a diagnosis stand. */
export const FaultPages = {
  hub,
  picker: `${hub}/${A.assistance_select}`,
  internetMenu: `${hub}/${I.internet_select_submenu}`,
  others: `${flow}/${A.assistance_otros}`,
  internetStart: `${flow}/${A.assistance_internet}/${I.internet_slider}`,
  internetForm: `${flow}/${A.assistance_internet}/${I.internet_formulario}`,
  internetProgress: `${flow}/${A.assistance_internet}/${I.internet_progresss_spinner}`,
  internetWait: (id: Id) =>
    `${flow}/${A.assistance_internet}/${I.internet_technical}/${segment(id)}`,
  tvStart: `${flow}/${A.assistance_tv}/${T.tv_slider}`,
  tvForm: `${flow}/${A.assistance_tv}/${T.tv_formulario}`,
  tvProgress: `${flow}/${A.assistance_tv}/${T.tv_progresss_spinner}`,
  tvWait: (id: Id) => `${flow}/${A.assistance_tv}/${T.tv_technical}/${segment(id)}`,
  mobileStart: `${flow}/${A.assistance_movil}`,
  mobileProgress: `${flow}/${A.assistance_movil}/${M.movil_progresss_spinner}`,
  mobileSolved: (id: Id) =>
    `${flow}/${A.assistance_movil}/${M.movil_technical_solved}/${segment(id)}`,
  verdict: (id: Id) => `${flow}/${A.assistance_fault}/${segment(id)}`,
  report: (id: Id) => `${flow}/${A.assistance_fault_report}/${segment(id)}/report`,
  adviser: (id: Id, why: string) =>
    `${flow}/${A.assistance_whatsapp}/${segment(id)}/${segment(why)}`,
  confirmation: (kind: string) => `${flow}/${A.assistance_confirmation}/${segment(kind)}`,
} as const;

/** Opens the next step, or the way back, in place of this page: a diagnosis that has moved on is over. */
export function stepTo(): (page: string, isBack?: boolean) => Promise<boolean> {
  const nav = inject(NavController);
  return (page, isBack = false) =>
    nav.navigateForward(page, {
      replaceUrl: true,
      animationDirection: isBack ? 'back' : 'forward',
    });
}
