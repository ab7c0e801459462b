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
  /** Code of a kind of housing complex, and the complex' own name. */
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

/** Code of a condominium: only there houses have numbers and blocks at once. */
const CONDOMINIUM = 'CN';

export interface CheckedForm {
  form: AddressForm;
  missing: AddressField[];
  /** Fields that cannot be filled in beside those that are. */
  blocked: AddressField[];
}

/**
 * Says what is missing. Outside a condominium a house has either a number or a place within its block, and the
 * place goes first. What belongs together is asked for together.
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

export const formOf = (address: FoundAddress): AddressForm => ({
  door: address.streetNr ?? '',
  mz: address.block ?? '',
  lot: address.lot ?? '',
  int: address.apartment ?? '',
  block: (address.buildingType === 'blk' && address.buildingName) || '',
  floor: address.floor ?? '',
  housingComplexType: address.housingComplexType ?? '',
  housingComplex: address.housingComplex ?? '',
});

/** The found address as the customer has completed it. What was there and is gone now reads "NA". */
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
