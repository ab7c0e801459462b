/** Name and pictures of a home plan in the plan change. */
export interface PlanLabel {
  name: string;
  icon: string;
  /** Picture for offers of the app's own database. */
  iconGrey: string;
}

const label = (name: string, icon: string, iconGrey: string): PlanLabel => ({
  name,
  icon: `assets/icon/svg/${icon}`,
  iconGrey: iconGrey && `assets/icon/svg/${iconGrey}`,
});
const bundle = label('Zelkoran Total', 'ico JX 100.svg', '');

/** Home plans by their services: "1" or "0" for mobile lines, internet, television and landline, in this order. */
export const PlanDictionary: Readonly<Record<string, PlanLabel | undefined>> = {
  '0001': label('Zelkoran Fijo', 'ico_cel_54p.svg', 'ico_cel_grey.svg'),
  '0010': label('Zelkoran TV', 'ico tv 100.svg', 'ico_tv_grey.svg'),
  '0011': label('Dúo TV + Fijo', 'ico duo tv fijo 100.svg', 'ico_duotvfijo_grey.svg'),
  '0100': label('Zelkoran Internet', 'ico internet 100.svg', 'ico_internet_grey.svg'),
  '0101': label('Ziz Idadavad + Fijo', 'DuoFihoInternet.png', 'DuoFijoInternetBN.png'),
  '0110': label('Ziz Idadavad + TV', 'ico duo internet tv 100.svg', 'ico_tvinternet_grey.svg'),
  '0111': label('Vazu Zelkoran', 'ico trio 102.svg', 'ico_trio_grey.png'),
  '1111': bundle,
  '1110': bundle,
};
