import { Component } from '@angular/core';
import { RouletteSheetComponent } from './roulette-sheet.component';

/** Lists what can be won. */
@Component({
  selector: 'app-roulette-prize-info',
  imports: [RouletteSheetComponent],
  template: `
    <app-roulette-sheet heading="Detalle de Premios">
      <div class="mz-list">
        @for (prize of prizeItems; track prize; let i = $index) {
          <div class="mz-row">
            <img
              src="assets/img/zelkoran-club/ruleta/roulette-mini.svg"
              width="44"
              height="44"
              alt=""
            />
            <span>
              <b>Premio {{ i + 1 }}</b>
              <small>{{ prize }}</small>
            </span>
          </div>
        }
      </div>
    </app-roulette-sheet>
  `,
})
export class RoulettePrizeInfoComponent {
  protected readonly prizeItems = [
    '300 Mb por 1 día',
    'Todo ilimitado por 1 día: Facebook + Instagram + Whatsapp + Tiktok + Youtube + SMS + Llamadas + Datos',
    '1 Gb en Netflix y Youtube por 1 día',
    'Todo ilimitado por 1 día: Llamadas todo destino + SMS + Whatsapp + Facebook por 1 día',
    'Internet ilimitado por 1 día',
    '20 MB por 1 día',
    'Llamadas ilimitadas a todo Zelkoran por 1 día',
    'Premio sorpresa',
  ];
}
