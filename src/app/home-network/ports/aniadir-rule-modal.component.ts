import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TagFirebaseAnalyticsService } from '../../core/analytics/tag-firebase-analytics.service';
import { onBackKey } from '../../core/back-key';
import { HeaderComponent } from '../../shared/header/header.component';
import { firstMistake } from '../../shared/inputs/first-mistake';
import { InputPatternDirective } from '../../shared/inputs/input-pattern.directive';
import { InternalSpinnerComponent } from '../../shared/loading/internal-spinner.component';
import { oneSheet } from '../one-sheet';
import { ActionSheetProtolComponent } from './action-sheet-protol.component';
import { isCable, isRight, PortForwardingRule, RuleField, ruleForm, savedRule } from './port-rule';
import { PortRuleRun } from './port-rule-run';

const LABELS: Readonly<Record<RuleField, string>> = {
  nombre: 'Nombre de regla',
  ippublica: 'IP Pública',
  ipprivada: 'IP Privada',
  protocolo: 'Protocolo',
  puerto_publico_inicial: 'Puerto público inicial',
  puerto_publico_final: 'Puerto público final',
  puerto_privado_inicial: 'Puerto privado inicial',
  puerto_privado_final: 'Puerto privado final',
};

/** Form that opens a port of the modem, or changes where it leads. It closes with a `RuleModalEnd`. */
@Component({
  selector: 'app-aniadir-rule-modal',
  imports: [
    HeaderComponent,
    InputPatternDirective,
    InternalSpinnerComponent,
    IonButton,
    IonContent,
    IonFooter,
  ],
  templateUrl: './aniadir-rule-modal.component.html',
  styles: `
    form {
      display: grid;
      gap: var(--mz-4);
    }
  `,
  host: { class: 'ion-page' },
})
export class AniadirRuleModalComponent {
  /** Rule to change; without one a new rule is made. */
  readonly item = input<PortForwardingRule | null>(null);
  readonly tech = input<string>();
  /** Rules that exist already: a new one needs a name of its own. */
  readonly lista = input<readonly PortForwardingRule[]>([]);

  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly open = oneSheet();
  private readonly mistake = firstMistake();
  protected readonly run = new PortRuleRun();
  protected readonly labels = LABELS;

  private readonly start = computed(() => ruleForm(this.item(), this.tech()));
  protected readonly shown = computed(() => this.start().shown);
  protected readonly values = linkedSignal(() => this.start().values);
  private readonly touched = signal<readonly RuleField[]>([]);
  protected readonly isChoosing = signal(false);
  protected readonly title = computed(() => {
    const rule = this.item();
    if (!rule) return 'Agregar regla de nateo';
    const { password: name = '' } = rule;
    return name && isCable(this.tech()) ? name : `Modificar regla ${name}`;
  });

  constructor() {
    onBackKey(() => this.run.close(), { inSheet: true });
  }

  /** Text about the mistake in a field; empty for a right value. */
  protected wrong(field: RuleField): string {
    const value = this.values()[field];
    if (field === 'nombre' && this.lista().some(({ password }) => password === value && value))
      return 'Ya existe una regla con este nombre';
    return this.touched().includes(field) && !isRight(field, value) ? 'Campo inválido.' : '';
  }

  protected type(field: RuleField, value: string): void {
    this.values.update((values) => ({ ...values, [field]: value }));
  }

  protected touch(...fields: readonly RuleField[]): void {
    this.touched.update((touched) => [...touched, ...fields]);
  }

  protected async chooseProtocol(): Promise<void> {
    const protocol = this.values().protocolo;
    this.isChoosing.set(true);
    const chosen = await this.open<string>(
      LABELS.protocolo,
      ActionSheetProtolComponent,
      { protocol, tech: this.tech() },
      { cssClass: 'mz-sheet', backdropDismiss: !!protocol },
    );
    this.isChoosing.set(false);
    if (chosen) this.type('protocolo', chosen);
  }

  protected save(): void {
    if (this.run.isLoading()) return;
    this.touch(...this.shown());
    if (this.shown().some((field) => this.wrong(field))) return this.mistake.show();
    this.tagFirebase.setFirebaseAnalytics('nateo_p2_crear_regla_click');
    const isNew = !this.item();
    const rule = savedRule(this.values(), this.tech(), isNew);
    this.run.send(isNew ? 'ADD' : 'MODIFY', rule, this.values().nombre);
  }

  protected cancel(): void {
    this.tagFirebase.setFirebaseAnalytics('nateo_p2_cancelar_regla_click');
    this.run.close();
  }
}
