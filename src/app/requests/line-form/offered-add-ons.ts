import { OptionsSelectItem } from '../../shared/select/options-select.component';
import { OfferedAddOnType } from '../request-kinds';

interface OfferedAddOns {
  /** Add-ons to choose from, with the numbers that the operator knows. */
  offers: readonly OptionsSelectItem[];
  /** Page that leads to the assistant, who sells the add-ons. */
  seller: string;
}

/** Kinds of add-ons that a home can ask for. */
export const OFFERED_ADD_ONS: Readonly<Record<OfferedAddOnType, OfferedAddOns>> = {
  'decos-repetidores': {
    offers: [
      { id: '23268', label: 'Punto Adicional HD-S/. 14.90 mensual' },
      { id: '23269', label: 'Punto Adicional SMART HD-S/. 19.00 mensual' },
      { id: '23026', label: 'Repetidor WIFI S/. 24.90 por  12 meses' },
    ],
    seller: 'service-greenfield-decos-repetidores',
  },
  'bloque-de-canales': {
    offers: [
      { id: '23249', label: 'Bloque Full HD-S/ 20.00 mensual' },
      { id: '23263', label: 'Bloque HBO+ S/. 35.00 mensual' },
      { id: '23381', label: 'Bloque Hot Pack-S/. 30.00 mensual' },
    ],
    seller: 'service-greenfield-bloque-canales',
  },
};

export const isOfferedAddOn = (type: string): type is OfferedAddOnType =>
  Object.hasOwn(OFFERED_ADD_ONS, type);
