import type { StopperReason } from '../stoppers/stopper.service';
import { CampaignFilter } from './campaigns';

type Sold = Exclude<CampaignFilter, 'upselling'>;

/** Beginnings of the event names, by campaign. */
const STEMS: Readonly<Record<Sold, string>> = {
  internetSpeed: 'migra_up',
  internet: 'agrega_ba',
  completaTV: 'agrega_tv',
  fibra: 'migra_fo',
};

/** Events of a campaign's pages. With `hasComparison` they also say what the home gains and loses. */
interface CampaignEvents {
  resume: {
    pageview: string;
    /** Beginning of the name; "_am" or "_pm" follows. */
    turnoSelected: string;
    checkBox: string;
    tyc: string;
    buttonContinuar: string;
    error?: string;
    hasComparison: boolean;
  };
  confirmation: { pageview: string; hasComparison: boolean };
  offer?: {
    pageview: string;
    click_back: string;
    click_quiero: string;
    no_offer: string;
    hasComparison: boolean;
  };
}

function eventsOf(filter: Sold): CampaignEvents {
  const stem = STEMS[filter];
  const hasComparison = filter !== 'fibra';
  return {
    resume: {
      pageview: `p2_resumen_${stem}`,
      turnoSelected: `p2_${stem}_turno`,
      checkBox: `p2_${stem}_checkbox`,
      tyc: `p2_${stem}_tyc`,
      buttonContinuar: `p2_${stem}_continuar`,
      hasComparison,
    },
    confirmation: { pageview: `p3_resumen_${stem}`, hasComparison },
    ...(hasComparison && {
      offer: {
        pageview: `p1_oferta_${stem}`,
        click_back: `p1_${stem}_back`,
        click_quiero: `p1_${stem}_lo_quiero`,
        no_offer: `p1_sin_oferta_${stem}`,
        hasComparison: filter !== 'completaTV',
      },
    }),
  };
}

export const CampaignEventNames: Readonly<Record<CampaignFilter, CampaignEvents>> = {
  internetSpeed: eventsOf('internetSpeed'),
  internet: eventsOf('internet'),
  completaTV: eventsOf('completaTV'),
  fibra: eventsOf('fibra'),
  upselling: {
    resume: {
      pageview: 'view_paso2_migra_hogar_COM',
      turnoSelected: 'migra_hogar_COM_click_turno',
      checkBox: 'migra_hogar_COM_click_checkbox',
      tyc: 'migra_hogar_COM_click_tyc',
      buttonContinuar: 'migra_hogar_COM_click_contratar',
      error: 'view_error_generico3_migra_hogar_COM',
      hasComparison: false,
    },
    confirmation: { pageview: 'view_paso3_migra_hogar_COM', hasComparison: false },
  },
};

/** Events of the list of channels that a home gets with television. */
export const TvChannelEvents = {
  pageview: 'p1_oferta_agrega_tv_canales_view',
  show_sd: 'p1_agrega_tv_ver_canales2',
  show_hd: 'p1_agrega_tv_ver_canales1',
  click_quiero: 'p1_agrega_tv_canales_lo_quiero',
} as const;

/**
 * Builds the name of a campaign's event. Undefined for the plain plan change, and for an unknown campaign in the URL.
 */
const named = (end: string) => (filter: string) =>
  Object.hasOwn(STEMS, filter) ? `${STEMS[filter as Sold]}_${end}` : undefined;

interface StopperEvents {
  pageview: (filter: string) => string | undefined;
  click?: (filter: string) => string | undefined;
}
const view = (end: string): StopperEvents => ({ pageview: named(`stopper_${end}`) });

/** Events of each reason why a campaign cannot go on. */
export const CampaignStoppers: Readonly<Record<Exclude<StopperReason, 'error'>, StopperEvents>> = {
  pending_suspension: view('suspension'),
  pending_baja: view('baja'),
  pending_migracion: view('capl'),
  pending_migracion_cycle: view('capl'),
  pending_process: view('process'),
  pending_debt: { ...view('deuda_vencida'), click: named('stopper_deuda_vencida_pagar') },
};

/** Event of a failed campaign. "oferta", "confirmacion" or "validacion" names the step. */
export const campaignErrorEvent = (
  filter: string,
  step: 'oferta' | 'confirmacion' | 'validacion',
): string | undefined => named(`error_${step}`)(filter);
