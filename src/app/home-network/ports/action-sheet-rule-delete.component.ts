import { Component, inject, input } from '@angular/core';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { onBackKey } from '../../core/back-key';
import { ConfirmationSheetComponent } from '../confirmation-sheet.component';
import { deletedRule, PortForwardingRule } from './port-rule';
import { PortRuleRun } from './port-rule-run';

const FOLDER = 'assets/quorvandix/autogestion-hogar/natep-puerto/';

/** Deletes a port rule, after asking the customer. It closes with a `RuleModalEnd`. */
@Component({
  selector: 'app-action-sheet-rule-delete',
  imports: [ConfirmationSheetComponent],
  template: `
    <app-confirmation-sheet
      img="${FOLDER}action-sheet-delete-nateo.svg"
      subTitle="Recuerda que perderás la conexión con el servicio o punto de internet privado."
      buttonPrimary="Eliminar"
      iconButtonPrimary="${FOLDER}action-delete-rule.svg"
      buttonSecondary="Cancelar"
      [isDestructive]="true"
      [isLoading]="run.isLoading()"
      waitingText="Espere un momento por favor ..."
      (agreed)="delete()"
      (declined)="close('cancelar')"
      (closed)="close('cerrar')"
    >
      ¿Seguro que quieres eliminar la regla{{ item().password ? ': ' + item().password : '' }}?
    </app-confirmation-sheet>
  `,
})
export class ActionSheetRuleDeleteComponent {
  readonly item = input.required<PortForwardingRule>();
  readonly tech = input<string>();

  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  protected readonly run = new PortRuleRun();

  constructor() {
    onBackKey(() => this.close('cerrar'), { inSheet: true });
    this.tell('view');
  }

  protected delete(): void {
    if (this.run.isLoading()) return;
    this.tell('si_click');
    const { password: name = '' } = this.item();
    this.run.send('DELETE', deletedRule(this.item(), this.tech()), name);
  }

  protected close(how: 'cancelar' | 'cerrar'): void {
    this.tell(`${how}_click`);
    this.run.close();
  }

  private tell(event: string): void {
    this.tagFirebase.setFirebaseAnalytics(`nateo_eliminar_${event}`);
  }
}
