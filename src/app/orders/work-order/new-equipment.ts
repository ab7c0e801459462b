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

/** Equipment that the technician brings for a new plan: one decoder for each kind that the plan names. */
export function equipmentOfPlan(details: EquipmentDetails = {}): Characteristic[] {
  return [
    ...(details.newModemUpgrade ? [newEquipment('Nuevo Modem Upgrade')] : []),
    ...(details.decoEquipmentQuantity ?? []).map(() => newEquipment('Nuevo STB')),
    ...(details.newWifiRepeater ? [newEquipment('Nuevo Repetidor')] : []),
  ];
}
