import type { Customer } from '../customer.ts';
import type { Operations } from '../operation.ts';
import { refusal } from '../operation.ts';
import { pdfOf } from '../pdf.ts';
import { linesOf } from './codes.ts';

interface Search {
  queryInput?: string;
  searchParameter?: { key: string; value: string }[];
  documentID?: string;
}

/** Documents of a customer, each with its line. */
const documentsOf = ({ documents = {} }: Customer) =>
  Object.entries(documents).flatMap(([line, titles]) =>
    titles.map((title, i) => ({ id: `${line}-${i + 1}`, line, title })),
  );

/** Data use of a line that has no entry, always the same for a line. */
const madeUp = (line: string) => Array.from({ length: 6 }, (_, i) => Number(line[3 + i]) + 2.5);

/** Operations for the documents, calls and data use of a line. */
export default {
  'POST api-ne-documentmanagement-regconduso-oc/v2/searchDocuments': {
    headers: 'webPortal',
    answer: ({ body, customer }) => {
      const asked = (body['SearchDocumentsRequestData'] ?? {}) as Search;
      const header = (body['QdnHeaderReq'] ?? {}) as { userLogin?: string };
      if (header.userLogin !== 'CRM') return refusal(400, '400', 'no QdnHeaderReq');
      const all = documentsOf(customer);
      if (asked.queryInput === '113') {
        const document = all
          .filter(({ id }) => id === asked.documentID)
          .map(({ id, line, title }) => ({
            documentID: id,
            documentName: title,
            documentContent: pdfOf([title, `${customer.firstName} ${customer.lastName}`, line]),
          }));
        return { body: { SearchDocumentsResponseData: { documentList: { document } } } };
      }
      const value = (key: string) =>
        asked.searchParameter?.find((parameter) => parameter.key === key)?.value;
      if (asked.queryInput !== '130' || value('198') !== customer.documentNumber)
        return refusal(403, '403', 'not the owner');
      const document = all
        .filter(({ line }) => line === value('200'))
        .map(({ id, title }) => ({ documentID: id, documentName: title }));
      return { body: { SearchDocumentsResponseData: { documentList: { document } } } };
    },
  },
  'GET api-ne-customer-consumptionconvergent-oc/v1/usageconsumption': {
    headers: 'convergent',
    answer: ({ query, customer }) => {
      const line = query.get('publicIdentifier') ?? '';
      const isOwn = [...customer.products, ...linesOf(customer)].some(
        ({ identifier }) => identifier === line,
      );
      if (!isOwn || query.get('productType') !== 'mobile') return refusal(404, '404', 'no line');
      const [year = 0, month = 0] = (query.get('startUsageDateTime') ?? '').split('-').map(Number);
      const used = customer.dataUse?.[line] ?? madeUp(line);
      const bucketAggregationCounters = used.map((value, i) => {
        const day = new Date(Date.UTC(year, month - 1 + i));
        return { name: day.toISOString().slice(0, 7), value };
      });
      return {
        body: { usageHistoricalReports: { bucketsAggregation: { bucketAggregationCounters } } },
      };
    },
  },
} satisfies Operations;
