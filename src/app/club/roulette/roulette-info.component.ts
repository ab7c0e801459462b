import { Component } from '@angular/core';
import { RouletteSheetComponent } from './roulette-sheet.component';

/** Explains the rules of the game. */
@Component({
  selector: 'app-roulette-info',
  imports: [RouletteSheetComponent],
  template: `
    <app-roulette-sheet heading="¿Cómo funciona la Ruleta?">
      <ol>
        @for (step of steps; track step) {
          <li>{{ step }}</li>
        }
      </ol>
      <h3>Restricciones</h3>
      <ul>
        @for (restriction of restrictions; track restriction) {
          <li>{{ restriction }}</li>
        }
      </ul>
    </app-roulette-sheet>
  `,
  styles: `
    :is(ol, ul) {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--mz-2);
      padding-left: 1.25em; /* room for the numbers, however large the text is */
      overflow-wrap: anywhere;
      hyphens: auto;
      color: var(--mz-text-soft);
    }

    ol {
      list-style: decimal;
    }

    ul {
      list-style: disc;
    }

    h3 {
      margin-block: var(--mz-5) var(--mz-2);
      font: var(--mz-title);
    }
  `,
})
export class RouletteInfoComponent {
  protected readonly steps = [
    'Recarga S/5 o más',
    'Entra a la App Mi Zelkoran, ingresa a la Ruleta y haz click en el botón “girar”',
    'La Ruleta parará y verás tu premio.',
    'Y listo! Tu premio se activará automáticamente',
  ];
  protected readonly restrictions = [
    'Para girar la Ruleta deberás haber recargado un monto mínimo de S/5.',
    'Cada recarga de S/5 o más te otorgará una nueva oportunidad de girar la ruleta.',
    'Tendrás la oportunidad de girar la Ruleta hasta 2 dias después de haber realizado la recarga, pasados estos dias perderás la oportunidad de girar la Ruleta.',
    'Los giros no son acumulables. Si no giras la Ruleta entre tus recargas te quedarás con solo la última posibilidad de girar la ruleta.',
    'Solo al girar la Ruleta podrás ver el premio, el cual será entregado automáticamente.',
    'No podrán participar clientes de Postpago, Negocios o Empresas.',
    'Los ganadores deberán de mantener la línea prepago-activa.',
    'El Premio no es canjeable con dinero u otros bienes.',
    'Los ganadores perderán el derecho a recibir el/los Premio(s) en caso desactiven la línea prepago-ganadora.',
  ];
}
