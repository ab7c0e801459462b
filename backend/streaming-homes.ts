import type { Widget } from './customer.ts';

/** Widgets of a home that can buy the streaming service without a scan of face and document. */
export const streamingHome: { without: string[]; also: Widget[] } = {
  without: ['BiometriaService'],
  also: [
    { name: 'ServiceStreamingComponent', widgetID: 17, order: 3, status: true, elements: [] },
    {
      name: 'BiometriaService',
      widgetID: 60,
      order: 90,
      status: true,
      elements: ['zunfo', 'disney'].map((code) => ({
        elementCode: code,
        elementState: false,
        elementName: code,
      })),
    },
  ],
};

/** The same for a home whose plan includes a partner's video. */
export const videoHome: { without: string[]; also: Widget[] } = {
  without: ['BiometriaService'],
  also: [
    { name: 'DisneyPlusComponent', widgetID: 71, order: 40, status: true },
    {
      name: 'BiometriaService',
      widgetID: 60,
      order: 60,
      status: true,
      elements: [{ elementCode: 'disney', elementState: false, elementName: 'disney' }],
    },
  ],
};

/**
 * Fields of a television service that has the streaming service, with the operator's label for its sessions.
 */
export const heldStreaming = (nameofSVA: string, svaLabel: string) => ({
  svaExternals: [{ nameofSVA, plataforma: 'HXL', description: 'Streaming' }],
  subscriptionList: [
    {
      frameworkAgreementId: 'FA-HXL',
      offeringId: '50817265',
      products: [
        {
          id: 'HXL0000001',
          name: 'Zelkoran TV App',
          productStatus: 'active',
          productCharacteristics: [
            { characteristic: 'plataforma', value: 'HXL' },
            { characteristic: 'svaLabel', value: svaLabel },
          ],
        },
      ],
    },
  ],
});
