/** Add-ons (`offerProductSVAS`) that are smart TV devices; every other device extends the Wi-Fi. */
export const SmartDeviceSvaCodes: readonly string[] = [
  '23512',
  '24253',
  '24254',
  '24451',
  '24452',
  '21933',
  '22646',
];
