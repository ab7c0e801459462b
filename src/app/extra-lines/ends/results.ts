import { spaceLines } from '../../core/products/product-labels';
import { asMarkup, toTitleCase } from '../../core/texts';
import { AskedLine } from '../flow-record.service';
import { ResultOutcome } from '../outcomes';

export interface ResultScreen {
  picture: string;
  heading: string;
  lines?: readonly string[];
  /** Name in analytics. */
  name: string;
  /** Title of the header. Without one, the header has no back arrow. */
  header?: string;
}

/** Facts that the texts of a result name. */
export interface NotedFacts {
  asked: AskedLine;
  /** Day on which a line's new plan begins. */
  renewal?: string;
  invited?: string;
  /** First name of the holder. */
  holder?: string;
}

const picture = (name: string) => `assets/img/${name}.svg`;
/** Escapes text from customers and the back end: it is placed inside markup. */
const plain = (text: string) => asMarkup(spaceLines(text));
/** Puts `words` before a text; empty when the text is not known. */
const ifKnown = (words: string, text?: string) => (text ? `${words} ${plain(text)}` : '');
const marked = (text: string) => `<b>${plain(toTitleCase(text))}</b>`;

const CONFIRMED = 'lma - confirmacion';
const INVITED = {
  picture: picture('empty_correct_2'),
  heading: 'Invitación exitosa',
  name: CONFIRMED,
};
const VALIDITY = 'La invitación tiene una vigencia de 48 horas';

const called = (line: string): ResultScreen => ({
  ...INVITED,
  lines: [
    `La línea ${marked(line)} recibirá una llamada para continuar con la afiliación`,
    VALIDITY,
  ],
});

/** Content of the result page, by result. */
export const RESULT_SCREENS: Readonly<Record<ResultOutcome, (facts: NotedFacts) => ResultScreen>> =
  {
    correct_ma: () => ({
      picture: picture('empty_afiliados'),
      heading: 'Superaste la cantidad de invitaciones',
      lines: ['Ya tienes <b>03</b> líneas invitadas'],
      name: 'lma - superaste la cantidad de invitaciones',
    }),
    correct_af: ({ renewal }) => ({
      picture: picture('empty_correct_2'),
      heading: 'Afiliación exitosa',
      lines: [
        renewal ? `Tu nuevo plan se activará el <b>${plain(renewal)}</b>.` : '',
        'Este pedido se cancelará si entras en corte por pérdida, robo o deuda',
      ],
      name: CONFIRMED,
    }),
    correct_ot: ({ invited = '' }) => ({
      ...INVITED,
      lines: [`La línea ${marked(invited)} recibirá la invitación por mensaje de texto`, VALIDITY],
    }),
    correct_op: ({ invited = '' }) => called(invited),
    correct_nl: ({ invited, holder }) =>
      invited
        ? called(invited)
        : {
            picture: picture('empty_invite'),
            heading: 'Registro exitoso',
            lines: [
              holder
                ? `${marked(holder)}, en breve nos comunicaremos contigo. ¡Gracias!`
                : 'En breve nos comunicaremos contigo. ¡Gracias!',
            ],
            name: CONFIRMED,
          },
    ask_df: ({ asked }) => ({
      picture: picture('empty_question'),
      heading: `¿Estás seguro que deseas desafiliar la línea ${plain(asked.phone)}${ifKnown(' de', asked.name)}?`,
      lines: ['Recuerda que al desafiliar esta línea perderá el descuento pero mantendrá el plan'],
      name: 'Desafiliar',
    }),
    ask_rn: ({ asked }) => ({
      picture: picture('empty_question'),
      heading: `¿Deseas reenviar tu invitación${ifKnown(' a la línea', asked.phone)}?`,
      lines: ['Solo puedes reenviar tu invitación una vez al día'],
      name: 'Reenviar invitacion',
      header: 'Invitación',
    }),
    ask_eln: ({ asked }) => ({
      picture: picture('empty_question'),
      heading: `¿Estás seguro que deseas eliminar la invitación${ifKnown(' de la línea', asked.phone)}?`,
      name: 'Eliminar invitacion',
      header: 'Eliminar invitación',
    }),
  };
