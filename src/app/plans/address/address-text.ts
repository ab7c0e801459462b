import { SiteAddress } from '../../orders/site-address';
import { GeoCatalog } from '../../shared/geo/geo-catalog';

/** Texts that back ends send for an empty field. */
const NOTHING = ['', 'null', 'na', 'NA', 'NN', '.', '-', 'undefined'];
const has = (value: string | undefined): value is string => !!value && !NOTHING.includes(value);

/** Word for a kind of street: "Avenida" for "AV", or "AVENIDA" from `descLarga`. */
export const streetWord = (streetType: string | undefined, field: 'descLarga' | 'descEsp') =>
  GeoCatalog.StreetTypes.find(({ termTelf }) => termTelf === streetType)?.[field] ??
  streetType ??
  '';

const areaWord = (type: string | undefined): string | undefined =>
  GeoCatalog.UrbanAreaTypes.find(({ codDataParam }) => codDataParam === type)?.desEsp;

/** Parts of the address after the street: "Mz K", "Lt 4", "Bloque A", "Piso 2", "Interior B". */
function details({ block, lot, buildingType, buildingName, floor, apartment }: SiteAddress) {
  const part = (name: string, value: string | undefined) =>
    has(value) ? [`${name} ${value.toUpperCase()}`] : [];
  return [
    ...part('Mz', block),
    ...part('Lt', lot),
    ...part('Bloque', buildingType === 'blk' ? buildingName : ''),
    ...part('Piso', floor),
    ...part('Interior', apartment),
  ];
}

function urbanArea({ housingComplexType, housingComplex }: SiteAddress): string[] {
  if (!has(housingComplexType) || !has(housingComplex)) return [];
  return [`${areaWord(housingComplexType) ?? ''} ${housingComplex}`.trim()];
}

/** Address in one line, for the customer to check: "CL LAS FLORES 120, Piso 2, Interior B". */
export function addressLine(address: SiteAddress): string {
  const { streetType, streetName, streetNr } = address;
  const street = [streetType, streetName, has(streetNr) ? streetNr : ''].join(' ');
  return [street, ...details(address), ...urbanArea(address)].join(', ').trim();
}

/** Place of the technician's visit, for a confirmation: "avenida los olivos 120 - piso 2 - lima". */
export function visitPlace(address: SiteAddress): string {
  const { streetType, streetName, streetNr, city } = address;
  const street = [streetWord(streetType, 'descLarga'), streetName, has(streetNr) ? streetNr : ''];
  return [
    street.join(' ').trim(),
    ...urbanArea(address),
    ...details(address),
    ...(has(city) ? [city] : []),
  ]
    .join(' - ')
    .toLowerCase()
    .trim();
}
