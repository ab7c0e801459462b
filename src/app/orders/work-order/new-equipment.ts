import { Characteristic } from './work-order';

export interface EquipmentDetails {
  newModemUpgrade?: unknown;
  newSTB?: unknown;
  decoEquipmentQuantity?: readonly unknown[] | null;
  newWifiRepeater?: unknown;
}

/** The back end spells the name like this. */
export const newEquipment = (value: string): Characteristic => ({
  name: 'NEW_EQUIPMEMT_TYPE',
  value,
});

/** What the technician brings along with a new plan: one decoder for each kind that it names. */
export function equipmentOfPlan(details: EquipmentDetails = {}): Characteristic[] {
  return [
    ...(details.newModemUpgrade ? [newEquipment('Nuevo Modem Upgrade')] : []),
    ...(details.decoEquipmentQuantity ?? []).map(() => newEquipment('Nuevo STB')),
    ...(details.newWifiRepeater ? [newEquipment('Nuevo Repetidor')] : []),
  ];
}
