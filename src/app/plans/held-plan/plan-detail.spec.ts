import { SelectedProduct } from '../../core/products/product-records';
import { planDetail } from './plan-detail';

it('describes each service of a bundle whose home is two products, television first', () => {
  const [TV_JX, INTERNET_JX] = [21, 20];
  const television = {
    productID: TV_JX,
    internetSpeed: 0,
    additionalData: [{ key: 'Plan_channels', value: 'Canales HD' }],
  };
  const internet = { productID: INTERNET_JX, internetSpeed: 200 };
  const bundle = { productID: 1, productInfo: [television, internet], internetTechnology: 'FTTH' };
  expect(planDetail(bundle as SelectedProduct).home).toMatchObject([
    { title: 'Datos 200 Mbps' },
    { title: 'Zelkoran TV', subTitle: 'Canales HD' },
  ]);
});
