import { getMigrationDimensions } from './migration-dimensions';

describe('a change of the home plan', () => {
  const product = {
    productID: 4,
    subProducts: [{ productType: 'broadband' }, { productType: 'landline' }],
    internetTechnology: 'HFC',
    internetSpeed: '100',
    totalPriceWithTax: '120.5',
  };

  it('tells what the customer gains', () => {
    const offer = {
      components: ['broadband', 'landline', 'cableTv'],
      moreDetails: { internetDownloadSpeed: 200, internetTechnology: 'FTTH' },
      productPriceWithTax: 150,
      offerType: 'UP',
    };
    expect(getMigrationDimensions(product, offer, false, true)).toEqual({
      tipo_migracion: 'Upsell',
      componente_velocidad: 'Aumenta',
      componente_tv: 'Completa',
      componente_baf: 'Mantiene',
      componente_fibra: 'Migra a fibra',
      componente_fija: 'Mantiene',
      tecnologia_origen: 'HFC',
    });
  });

  it('tells what the customer loses with an offer of the database', () => {
    const offer = { name: 'Voz S/ 39.90', components: ['landline'] };
    expect(getMigrationDimensions(product, offer, true)).toEqual({
      dimension4: 'Downsell',
      dimension12: 'Quito',
      dimension14: 'Mantiene',
      dimension15: 'HFC',
    });
  });
});
