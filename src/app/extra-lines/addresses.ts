const PAGES = {
  home: '/extranet/lma',
  affiliate_line: '/extranet/lma/affiliate-line',
  affiliates: '/extranet/lma/affiliates',
  empty: '/extranet/lma/empty',
  success: '/extranet/lma/success',
  error: '/extranet/lma/error',
  summary: '/extranet/lma/summary',
  compare_benefits: '/extranet/lma/compare-benefits',
  terms: '/extranet/lma/terms',
} as const;
export type LmaPage = keyof typeof PAGES;

/** Address of a page of the flow, the same wherever the flow was entered. */
export const lmaAddress = (page: LmaPage): string => PAGES[page];
