/** A category of add-on packages, as the list of types has it. */
export interface PackageTypeItem {
  /** Name that the customer reads: "Datos". */
  ptype: string;
  /** "1" mixed, "2" data, "3" calls, "4" messages. */
  porder: string;
  pstate: string;
  pid: number;
  pcategoryId: string;
}

/** The category of lines that may buy only data packages. */
export const DATA_PACKAGES: PackageTypeItem = {
  ptype: 'Datos',
  porder: '2',
  pstate: 'true',
  pid: 2,
  pcategoryId: 'data',
};
