import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { HeaderComponent } from '../../shared/header/header.component';
import { ResultComponent } from '../../shared/result/result.component';

/** Says that a technician takes over in a chat. */
@Component({
  selector: 'app-adviser-view',
  imports: [HeaderComponent, IonButton, ResultComponent],
  template: `
    <app-result
      picture="assets/icon/svg/traza/asistencia_otros.svg"
      [heading]="reason()"
      [lines]="['Un técnico especializado te atenderá a través de WhatsApp']"
    >
      <app-header [title]="title()" [backTo]="back()" quiet (back)="left.emit()" />
      <ion-button (click)="chat.emit()">
        <img
          slot="start"
          class="mz-icon"
          src="assets/icon/svg/traza/asistencia_whatsapp.svg"
          alt=""
        />
        IR A WHATSAPP
      </ion-button>
    </app-result>
  `,
})
export class AdviserViewComponent {
  readonly title = input('');
  readonly reason = input.required<string>();
  readonly back = input.required<string>();
  readonly chat = output();
  /** Emits when the header's arrow was tapped. */
  readonly left = output();
}
