import { cleanPlaceholderText } from '../../core/texts';
import { FoundAddress, SiteAddress } from '../../orders/site-address';

/** Parts of a found address that the customer can correct. */
export interface AddressForm {
  door: string;
  /** "Manzana" and "Lote" on the page. */
  mz: string;
  lot: string;
  /** "Interior", "Bloque" and "Piso" on the page. */
  int: string;
  block: string;
  floor: string;
  /** Kind of housing complex, as a code, and the name of the complex. */
  housingComplexType: string;
  housingComplex: string;
}

export type AddressField = keyof AddressForm;

export const EMPTY_FORM: AddressForm = {
  door: '',
  mz: '',
  lot: '',
  int: '',
  block: '',
  floor: '',
  housingComplexType: '',
  housingComplex: '',
};

/** Code of a condominium: only there a door number can stand beside "Manzana". */
const CONDOMINIUM = 'CN';

export interface CheckedForm {
  form: AddressForm;
  missing: AddressField[];
  /** Fields that must stay empty because of others that are filled in. */
  blocked: AddressField[];
}

/**
 * Finds the missing fields; some are needed together. Outside a condominium an address has either a door number, or
 * "Manzana" and "Lote", which replace the number.
 */
export function checkContent(typed: AddressForm): CheckedForm {
  const isCondominium = typed.housingComplexType === CONDOMINIUM;
  const hasPlace = !!(typed.mz || typed.lot);
  const form = !isCondominium && hasPlace ? { ...typed, door: '' } : typed;
  const { door, mz, lot, int, block, floor, housingComplexType: type, housingComplex: name } = form;
  const isMissing: Partial<Record<AddressField, boolean>> = {
    block: !block && !!(int || floor),
    int: !int && !!floor,
    floor: !floor && !!int,
    mz: !mz && !!lot,
    lot: !lot && !!mz,
    housingComplexType: !type && !!(name || (mz && lot)),
    housingComplex: !name && !!(type || (mz && lot)),
  };
  const blocked: AddressField[] = isCondominium
    ? []
    : hasPlace
      ? ['door']
      : door
        ? ['mz', 'lot']
        : [];
  return {
    form,
    blocked,
    missing: (Object.keys(isMissing) as AddressField[]).filter((field) => isMissing[field]),
  };
}

/** Parts of a found address. The search may write "NA" for one that is missing. */
export const formOf = (address: FoundAddress): AddressForm => ({
  door: cleanPlaceholderText(address.streetNr),
  mz: cleanPlaceholderText(address.block),
  lot: cleanPlaceholderText(address.lot),
  int: cleanPlaceholderText(address.apartment),
  block: (address.buildingType === 'blk' && address.buildingName) || '',
  floor: cleanPlaceholderText(address.floor),
  housingComplexType: cleanPlaceholderText(address.housingComplexType),
  housingComplex: cleanPlaceholderText(address.housingComplex),
});

/** The found address with the customer's corrections. "NA" stands for a part that only the `current` address has. */
export function correctedAddress(
  found: FoundAddress,
  form: AddressForm,
  current: SiteAddress,
): FoundAddress {
  const orNone = (field: keyof SiteAddress, value: string) => value || (current[field] ? 'NA' : '');
  const hasBuilding = form.block && form.block.toUpperCase() !== 'NA';
  return {
    ...found,
    streetNr: orNone('streetNr', form.door),
    apartment: orNone('apartment', form.int),
    floor: orNone('floor', form.floor),
    block: orNone('block', form.mz),
    lot: orNone('lot', form.lot),
    housingComplexType: form.housingComplexType,
    housingComplex: form.housingComplex,
    ...(hasBuilding && { buildingType: 'blk', buildingName: form.block }),
  };
}
