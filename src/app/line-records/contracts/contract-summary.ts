/** Document that the operator keeps of a line. */
export interface ContractSummary {
  /** Number by which the document is asked for. */
  number: string;
  title: string;
}

/** Contract that the app writes itself, when the operator keeps no document. */
export const SERVICE_CONTRACT: ContractSummary = { number: '', title: 'Contrato de servicio' };

export const isServiceContract = ({ title }: ContractSummary) => title === SERVICE_CONTRACT.title;

const lastWord = (text: string) => text.trim().split(/\s+/).at(-1) ?? '';

/** Title that the customer reads: "Contrato móvil" of "0130 Contrato móvil - 987654321". */
export const shownTitle = ({ title }: ContractSummary): string =>
  (/Contrato[^-]*/.exec(title)?.[0] ?? title).trim();

/** Kind of document in analytics. */
export const typeLabel = (contract: ContractSummary) =>
  lastWord(shownTitle(contract)).toLowerCase();

/** Kind of document in monitoring, which reads the whole title. */
export const monitoredType = ({ title }: ContractSummary) => lastWord(title);
