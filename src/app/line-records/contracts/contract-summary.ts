/** One document that the operator keeps of a line. */
export interface ContractSummary {
  /** By which the document is asked for. */
  number: string;
  title: string;
}

/** Where nothing is kept: the contract that the app writes itself. */
export const SERVICE_CONTRACT: ContractSummary = { number: '', title: 'Contrato de servicio' };

export const isServiceContract = ({ title }: ContractSummary) => title === SERVICE_CONTRACT.title;

const lastWord = (text: string) => text.trim().split(/\s+/).at(-1) ?? '';

/** "Contrato móvil" of "0130 Contrato móvil - 987654321". */
export const shownTitle = ({ title }: ContractSummary): string =>
  (/Contrato[^-]*/.exec(title)?.[0] ?? title).trim();

/** What analytics call the kind of document. */
export const typeLabel = (contract: ContractSummary) =>
  lastWord(shownTitle(contract)).toLowerCase();

/** The same in monitoring, which reads the whole title. */
export const monitoredType = ({ title }: ContractSummary) => lastWord(title);
