export const CONTRACTS = '/extranet/download-of-contracts';
export const CALLS = '/extranet/calls-traffic';
export const DATA_USE = '/intranet/assistance-traza/assistance-data-consumption';
