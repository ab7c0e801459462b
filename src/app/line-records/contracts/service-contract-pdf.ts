import { jsPDF } from 'jspdf';
import { lineRecordSettings } from '../../../environments/line-records';
import { spaceLines } from '../../core/products/product-labels';
import { isAmount } from '../../shared/pipes/soles.pipe';
import { ContractData, ContractServiceRow } from './contract-data';

// Columns and edges in points of an A4 page. Frames are drawn first, then the words that lie on them.

const LEFT = { x: 25, width: 275 };
const RIGHT = { x: 312, width: 255 };
const TOP = 15;
const BOTTOM = 802;
const LINE_HEIGHT = 1.2;
const BLUE = '#0071c2';
const INK = '#0a2540';

const PICTURES = {
  brand: 'brand',
  paper: 'paper',
  banner: 'banner',
  wideBanner: 'banner-wide',
  plan: 'plan',
  voice: 'voice',
  data: 'data',
  messages: 'messages',
  services: 'services',
  row: 'row',
  bullet: 'bullet',
  rates: 'rates',
} as const;
type Picture = keyof typeof PICTURES;
type Pictures = Readonly<Record<Picture, Uint8Array>>;

interface Style {
  size?: number;
  isBold?: boolean;
  color?: string;
  align?: 'left' | 'center' | 'justify';
  /** Distance from the column's edge. */
  x?: number;
  width?: number;
}

/** Writes the contract, and gives it as Base64. */
export async function serviceContractPdf(data: ContractData): Promise<string> {
  const doc = new jsPDF({ unit: 'pt', format: 'a4', compress: true });
  doc.setProperties({ title: 'Contrato de servicio' });
  const pictures = await loadPictures();
  writeLeft(new Column(doc, pictures, LEFT, data.isMobile ? 40 : TOP), data);
  writeRight(new Column(doc, pictures, RIGHT, TOP), data);
  return doc.output('datauristring').split(',')[1];
}

async function loadPictures(): Promise<Pictures> {
  const loaded = Object.entries(PICTURES).map(async ([name, file]) => {
    const reply = await fetch(new URL(`assets/pdf/contract/${file}.png`, document.baseURI));
    return [name, new Uint8Array(await reply.arrayBuffer())] as const;
  });
  return Object.fromEntries(await Promise.all(loaded)) as Pictures;
}

/** Column of the form. Content that no longer fits goes on at the top of the next page. */
class Column {
  private page = 1;

  constructor(
    private readonly doc: jsPDF,
    private readonly pictures: Pictures,
    private readonly place: { x: number; width: number },
    private y: number,
  ) {}

  gap(height: number): void {
    this.y += height;
  }

  /** Keeps `height` points together, on the next page if need be. */
  keep(height: number): void {
    if (this.y + height > BOTTOM) {
      this.page++;
      this.y = TOP;
      if (this.doc.getNumberOfPages() < this.page) this.doc.addPage();
    }
    this.doc.setPage(this.page);
  }

  /** Writes a paragraph at the current place, which then moves below it. */
  text(text: string, style: Style = {}): void {
    const { size = 10, x = 0, width = this.place.width - x, align = 'left' } = style;
    const lines = this.lines(text, { ...style, width });
    const height = size * LINE_HEIGHT;
    // a long paragraph may continue on the next page, a justified one stays whole
    if (align === 'justify') {
      this.keep(lines.length * height);
      const options = { align, maxWidth: width, lineHeightFactor: LINE_HEIGHT } as const;
      this.doc.text(text, this.place.x + x, this.y + size, options);
      this.y += lines.length * height;
      return;
    }
    for (const line of lines) {
      this.keep(height);
      this.use(style);
      const from = this.place.x + x + (align === 'center' ? width / 2 : 0);
      this.doc.text(line, from, this.y + size, { align });
      this.y += height;
    }
  }

  lines(text: string, style: Style): string[] {
    this.use(style);
    return this.doc.splitTextToSize(text, style.width ?? this.place.width) as string[];
  }

  /**
   * Writes a line at `x` and `y` from the current place, which does not change. A line that is too long gets smaller.
   * Returns its width.
   */
  word(text: string, y: number, style: Style = {}): number {
    const { size = 10, x = 0, width = Infinity, align = 'left' } = style;
    this.use(style);
    this.doc.setFontSize(size * Math.min(1, width / this.doc.getTextWidth(text)));
    const from = this.place.x + x + (align === 'center' ? width / 2 : 0);
    this.doc.text(text, from, this.y + y + size, { align });
    return this.doc.getTextWidth(text);
  }

  /**
   * Draws a picture at `x` and `y` from the current place, which does not change. `more` adds to its height, which is
   * returned.
   */
  picture(name: Picture, width: number, x = 0, y = 0, more = 0): number {
    const data = this.pictures[name];
    const size = new DataView(data.buffer, 16); // a PNG begins with its size; jsPDF would unpack the picture first
    const height = (width * size.getUint32(4)) / size.getUint32(0) + more;
    this.doc.addImage(data, 'PNG', this.place.x + x, this.y + y, width, height, name, 'FAST');
    return height;
  }

  rule(): void {
    const { x, width } = this.place;
    this.doc.setDrawColor('#808080').setLineWidth(0.2);
    this.doc.line(x, this.y, x + width, this.y);
    this.y += 5;
  }

  private use({ size = 10, isBold, color = INK }: Style): void {
    this.doc
      .setFont('helvetica', isBold ? 'bold' : 'normal')
      .setFontSize(size)
      .setTextColor(color);
  }
}

function writeLeft(column: Column, data: ContractData): void {
  const { legalName, address, taxNumber } = lineRecordSettings.operator;
  column.picture('brand', 65);
  column.picture('paper', 45, 230);
  for (const [i, line] of ['CONTRATO DE', 'PRESTACIÓN DEL', 'SERVICIO PÚBLICO'].entries())
    column.word(line, i * 15, { size: 13, isBold: true, align: 'center', x: 65, width: 165 });
  column.gap(61);

  banner(column, 'banner', 'Lo que contratas');
  column.gap(8);
  column.text(
    `ZELKORAN (${legalName}) con domicilio en ${address} y RUC ${taxNumber} se compromete a prestarte el servicio público móvil (el servicio) en la modalidad:`,
    { size: 9, align: 'justify' },
  );
  column.gap(10);
  if (!data.isMobile) writeIncluded(column, data.productsIncludes);
  banner(column, 'wideBanner', 'Tu plan y tus datos');
  column.gap(8);

  if (data.isMobile) writeMobilePlan(column, data);
  else {
    const height = column.picture('services', 260, 6);
    column.word('Servicio', 3, { size: 8, isBold: true, align: 'center', x: 14, width: 120 });
    column.word('Precio (S/)', 3, { size: 8, isBold: true, align: 'center', x: 140, width: 120 });
    column.gap(height + 4);
    writeServices(column, data.services.slice(0, 3), 264);
  }
  column.gap(12);
  writeCustomer(column, data);
}

function banner(column: Column, picture: Picture, title: string): void {
  const height = column.picture(picture, 275);
  column.word(title, (height - 12) / 2, { isBold: true, color: '#ffffff', x: 10 });
  column.gap(height);
}

/** Writes the included products, two in a row. */
function writeIncluded(column: Column, products: readonly string[]): void {
  for (const [i, product] of products.entries()) {
    const x = i % 2 ? 138 : 0;
    column.picture('bullet', 9, x);
    column.word(product, -1, { x: x + 13 });
    if (x || i === products.length - 1) column.gap(16);
  }
  column.gap(4);
}

const amountOf = (price: string | number) => (isAmount(price) ? Number(price).toFixed(2) : '');

function voiceText(limit: string | undefined): string {
  if (!limit || !Number.isInteger(Number(limit)) || Number(limit) < 0) return limit ?? '';
  return Number(limit) ? 'Ilimitado llamadas Peru e ilimitado USA y Canada' : '';
}

function writeMobilePlan(column: Column, data: ContractData): void {
  const { voiceCreditLimit, sMSCreditLimit, numberGb } = data;
  const height = column.picture('plan', 275);
  column.word(data.namePlan, 3, { isBold: true, x: 10, width: 255 });
  const allowance = isAmount(numberGb) ? `${numberGb} GB` : String(numberGb ?? '');
  const rows = [
    ['voice', 'VOZ:', voiceText(voiceCreditLimit)],
    ['data', 'DATOS MOVILES', allowance],
    ['messages', 'SMS:', sMSCreditLimit ?? ''],
  ] as const;
  for (const [i, [icon, title, value]] of rows.entries()) {
    const y = 20 + i * 12;
    column.picture(icon, 9, 8, y + 1);
    const width = column.word(title, y, { size: 8, isBold: true, color: BLUE, x: 22 });
    column.word(value, y, { size: 8, x: 26 + width, width: 240 - width });
  }
  column.gap(height);
}

function writeServices(
  column: Column,
  services: readonly ContractServiceRow[],
  frame: number,
): void {
  const half = { size: 8, align: 'center', width: frame / 2 - 12 } as const;
  const step = half.size * LINE_HEIGHT;
  for (const { name, price } of services) {
    const lines = column.lines(name, half);
    const more = (lines.length - 1) * step;
    column.keep(24 + more);
    const height = column.picture('row', frame, 4, 0, more);
    for (const [i, line] of lines.entries()) column.word(line, 5 + i * step, { ...half, x: 10 });
    column.word(amountOf(price), 5 + more / 2, { ...half, x: frame / 2 + 4 });
    column.gap(height + 2);
  }
}

function writeCustomer(column: Column, data: ContractData): void {
  const { typeDocument, numDocument } = data;
  const rows = [
    ['Nombre / Razón social:', data.fullName],
    [
      'Tipo y número de documento de identificación:',
      numDocument ? `${typeDocument} N°: ${numDocument}` : '',
    ],
    ['Nacionalidad:', data.country],
    ['Representante legal o apoderado:', ''],
    ['Tipo y número de documento de identificación del representante legal o apoderado:', ''],
    ['Correo para recibir comunicaciones y recibos:', data.email],
    ['Direccion del domicilio:', data.address],
  ];
  for (const [i, [label, value]] of rows.entries()) {
    if (i) column.rule();
    column.keep(30);
    column.text(label);
    column.gap(1);
    column.text(value || ' ', { isBold: true });
    column.gap(4);
  }
}

function writeRight(column: Column, data: ContractData): void {
  if (data.isMobile) {
    const height = column.picture('rates', 255);
    column.word('Tu tarifa mensual', 12, { x: 12 });
    const amount = amountOf(data.price);
    column.word(amount && `S/ ${amount}`, 28, { size: 18, isBold: true, color: BLUE, x: 12 });
    column.word(spaceLines(`Línea ${data.telephone}`), 56, { x: 12 });
    column.gap(height + 12);
    column.text('- Servicio de 4.5G y 4G LTE no disponible en zonas de radio.');
  } else {
    writeServices(column, data.services.slice(3), 230);
    if (data.services.length > 3) column.gap(18);
    column.text('Servicio de telefonia fija', { isBold: true });
    column.text('s/ 0.00053 tasados al segundo en cualquier horario');
    column.gap(12);
    column.text('Servicio adicionales, suplementarios y gratuitos', { isBold: true });
    column.text('(I) Casilla de voz');
    column.text('(II) Identificador de llamadas');
    column.gap(24);
    column.text('Servicio de televisión de paga:', { isBold: true });
    column.text(
      'El servicio de televisión cuenta con 104 canales de video y 60 canales HD. La empresa puede brindar señales adicionales y, entre las señales HD, incluir señales con tecnología 3D.',
      { align: 'justify' },
    );
    column.gap(12);
    column.text('Equipos provistos por la empresa en calidad de  prestamo gratuito.', {
      isBold: true,
    });
  }
  column.gap(14);
  column.text('•', { width: 8 });
  column.gap(-12);
  column.text('Para mas informacion de tus promociones ver:', { isBold: true, x: 10 });
  column.text(`${lineRecordSettings.promotionsSite}/informacion-a-abonados-y-usuarios/moviles`, {
    x: 10,
  });
}
