import { linkKeys } from '../../../../environments/link-keys';
import { desencryptParamsDeeplinks } from './link-params';

describe('the parameter of a link', () => {
  const data =
    'nAcVVQegIG7Pd//FUJWnuHcyAwkqMNGMPIwb9nmnoRULifR082rjUQ1CkEDD2n7aYmBO19FEc+pGqguiPu/kUbIPXf00IaZEEgX9aGGzKSyEZ7FVegIQYoDwz4Se/MHceJiOE+YDv1U+BOQ4fsOo+RqcvtIeOLIecz1fhzniRv4qMJqo1j13RXQHA9hYGRIfBTlV47xyZebzu4M0w9VzU1EwAW/kV6SZbZoXpC8c6waqLm66ACF3bN7gejFIyzHP6Ckq7BZ5EbFcONlIjLVA7aft4P5pN6GYruChtt04G98fYZ/raPRHZjavcYOQgepgF/mVapegswUrNlEBt1nFDbl2dwDwISEB93BUcF1EFbrLGZ2E7agIc9Gn4Vyxqh74GTfy89AtwsDoRjav6sBIQkOM6C9POq33fHZ1uW1YxInVBSbPVGwp//NtePYHnZ78ikc2OFJ/uL0Yqs6/Nd2uA0VnQh+jnr/4qEGSym/WShXShhA/RKX5YM0YZEDtQZX7';

  it('is decrypted, and may contain plus signs', async () => {
    const params = await desencryptParamsDeeplinks(`?data=${data}`, linkKeys);
    expect(params).toEqual({ documentNumber: '38383838', svaName: 'Señal' });
  });

  it.each(['', '?data=', '?data=AAAA', '?data=%', `?data=${data.slice(4)}`])(
    'is refused when it is "%s"',
    async (param) => {
      await expect(desencryptParamsDeeplinks(param, linkKeys)).rejects.toBeDefined();
    },
  );
});
