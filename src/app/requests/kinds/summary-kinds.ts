import { SummaryType } from '../request-kinds';
import { SummaryRequest } from '../request-records.service';
import { cancellation } from './cancellation';
import { SummaryKind } from './summary-kind';
import { lineSuspension, suspension } from './suspension';

/** Kinds of request that have a summary. */
const SUMMARY_KINDS: Readonly<Record<SummaryType, SummaryKind>> = {
  suspension,
  suspension2: lineSuspension,
  cancellation,
};

export const summaryKind = ({ type }: SummaryRequest): SummaryKind => SUMMARY_KINDS[type];
