import { SelectedProduct } from '../../core/products/product-records';

const soles = <Amount>(amount: Amount) => ({ amount, units: 'PEN' });

/**
 * Builds the offering for the same plan on fibre, as the catalogue would send it: the catalogue has no offering for a
 * move that changes nothing else.
 */
export function getRequestMigraFibra(
  { values, totalPrice, totalPriceWithTax }: SelectedProduct,
  downloadSpeed: string | number | undefined,
  uploadSpeed: string | number | undefined,
  broadbandId: string | undefined,
) {
  const { name, productOfferingId: id } = values ?? {};
  const lists = { benefits: [], priceLocation: [] };
  return [
    {
      benefits: [],
      productSpecification: [
        {
          name: 'Principal de Banda Ancha',
          id: broadbandId,
          href: `/offerings/${broadbandId}`,
          refinedProduct: { subProducts: [], productCharacteristics: [] },
          productType: 'broadband',
          productPrice: [
            {
              ...lists,
              originalAmount: soles(''),
              priceType: '',
              description: '',
              productOfferPriceAlteration: [],
              additionalData: [
                { value: 'FTTH', key: 'technology' },
                { value: downloadSpeed, key: 'downloadSpeed' },
                { value: uploadSpeed, key: 'uploadSpeed' },
              ],
              originalTaxAmount: soles(''),
              pricedComponents: [],
            },
          ],
          tags: [],
        },
      ],
      compatibleProducts: [],
      channel: [],
      description: name,
      upFront: { indicator: 'N', price: soles(0) },
      productOfferingPrice: [
        {
          ...lists,
          originalAmount: soles(totalPrice),
          price: soles(totalPrice),
          priceWithTax: soles(totalPriceWithTax),
          priceType: 'recurring',
          description: 'PRECIO TOTAL FIJA',
          productOfferPriceAlteration: [],
          additionalData: [],
          recurringChargePeriod: 'monthly',
          originalTaxAmount: soles(totalPriceWithTax),
          pricedComponents: [],
        },
        {
          ...lists,
          productOfferPriceAlteration: [
            {
              // the back end expects this text
              priceCondition: 'undefined',
              price: soles(''),
              name: 'undefined',
              priceType: 'recurring discount',
              description: 'Descuento embajador',
              discountType: 'amount',
              id: 'undefined',
              additionalData: [],
            },
          ],
          additionalData: [],
          pricedComponents: [],
        },
      ],
      type: 'elegibles',
      offeringPenalties: [],
      bundledProductOffering: [],
      name,
      id,
      href: `/offerings/${id}`,
      additionalData: [
        { value: 'Y', key: 'isCurrentOffer' },
        { value: 'Y', key: 'needAppointment' },
        { value: null, key: 'INSTALLATION_FEE_BO' },
        { value: null, key: 'PRODUCT_FOR_INST_FEE' },
        { value: null, key: 'productSpecContainmentIDIns' },
        { value: null, key: 'pricePlanSpecContainmentIDIns' },
        { value: 'upsell', key: 'isUpgrade' },
      ],
      category: [],
    },
  ];
}
