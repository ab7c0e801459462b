import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { partnerSites } from '../../../environments/partners';
import { CustomerService } from '../../core/customer/customer.service';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { Fact, FactsComponent } from '../../shared/facts/facts.component';
import { ResultComponent } from '../../shared/result/result.component';
import { benefitEvents, plainTime } from './benefit-events';
import { DisneyOffer } from './disney-offers';
import { partnerQuestions } from './partner-questions';
import { ActiveBenefit, Benefit } from './subscriber-info';

/** Says that a partner's video is active, or that only the customer's account with the partner is missing. */
@Component({
  selector: 'app-disney-confirmation',
  imports: [FactsComponent, IonButton, ResultComponent],
  template: `
    @if (active(); as active) {
      <app-result [picture]="offer().urlImage" [heading]="offer().activateTitle">
        <app-facts [rows]="facts(active)" />
        <p class="help">{{ offer().description }}</p>
        <div class="links">
          <button class="mz-link" (click)="externalLinks('question')">Preguntas frecuentes</button>
          <button class="mz-link" (click)="externalLinks('star')">Centro de ayuda Star+</button>
          @if (isCombo()) {
            <button class="mz-link" (click)="externalLinks('disney')">
              Centro de ayuda Disney+
            </button>
          }
        </div>
        <ion-button (click)="goContenido()">Iniciar sesión</ion-button>
      </app-result>
    } @else {
      <app-result [heading]="words().heading" [lines]="words().lines">
        <figure>
          @if (isCombo()) {
            <img src="assets/img/m_onboarding.svg" alt="" />
            <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
          }
          <img [src]="offer().urlImageStar ?? offer().urlImage" alt="" />
        </figure>
        @if (isCombo()) {
          <p class="mz-notice">
            <img
              class="mz-icon"
              src="assets/quorvandix/generics-pages/attention_heavy.svg"
              alt=""
            />
            <span>
              Si tienes una cuenta en <b>Disney+ y/o Star+</b> usa el mismo correo electrónico.
            </span>
          </p>
        } @else {
          <button class="mz-card mz-row" (click)="goQuestions()">
            <img class="mz-icon" src="assets/icon/icon_question.svg" alt="" />
            <b>Preguntas frecuentes</b>
            <img class="mz-icon" src="assets/icon/svg/chevron.svg" alt="" />
          </button>
        }
        @if (link()) {
          <ion-button (click)="createAccount()">Crear mi cuenta</ion-button>
        }
      </app-result>
    }
  `,
  styles: `
    figure {
      display: flex;
      align-items: center;
      gap: var(--mz-3);
    }

    figure > img:not(.mz-icon) {
      width: 80px;
      height: 80px;
    }

    .mz-notice {
      text-align: start;
    }

    .mz-card {
      background: var(--mz-canvas);
    }

    .help {
      padding: var(--mz-4);
      border: 1.5px dashed var(--mz-edge);
      border-radius: var(--mz-r-card);
      font: var(--mz-small);
    }

    .links {
      display: grid;
      justify-items: center;
    }
  `,
})
export class DisneyConfirmationComponent implements OnInit {
  readonly offer = input.required<DisneyOffer>();
  readonly benefit = input.required<Benefit>();
  /** Address that the customer has typed for the subscription, if the operator knows none. */
  readonly email = input('');
  /** True when the customer has subscribed just now. */
  readonly isFresh = input(false);

  private readonly links = inject(LinkOpenerService);
  private readonly report = benefitEvents();
  private readonly openQuestions = partnerQuestions();

  private readonly onFile = inject(CustomerService).selectedCustomer.current?.email;
  /** Where the partner has written to. A later visit no longer knows an address that the customer has typed. */
  private readonly mailbox = computed(() => {
    const address = this.onFile || this.email();
    return address ? `al correo <b>${address}</b>` : 'a tu correo';
  });
  protected readonly isCombo = computed(() => this.offer().title === 'ZEVOD+');
  protected readonly words = computed(() =>
    this.isCombo()
      ? {
          heading: 'Solo falta un paso',
          lines: [
            'Serás redirigido a Star+ para vincular o crear tu cuenta que te permitirá <b>acceder sin costo a ambas plataformas.</b>',
          ],
        }
      : {
          heading: 'Ahora solo te falta<br />crear tu cuenta',
          lines: [`Te hemos enviado la opción de crear cuenta ${this.mailbox()}`],
        },
  );
  protected readonly active = computed(() => {
    const benefit = this.benefit();
    return benefit.state === 'active' ? benefit : null;
  });
  protected readonly link = computed(() => {
    const benefit = this.benefit();
    return benefit.state === 'pending' ? benefit.link : '';
  });

  ngOnInit(): void {
    const { title } = this.offer();
    const active = this.active();
    if (active) {
      const event = `view_p3_${title}_bono_cuenta_activada`;
      const codigo = active.identifier;
      this.report([title, 'view', 'beneficio activado'], [event, { codigo }]);
    } else if (this.isFresh()) {
      const event = `view_p3_${title}_confirmacion_suscripcion`;
      this.report(
        [title, 'view', 'confirmacion suscripcion'],
        event,
        'pantalla_confirmacion_combo',
      );
      this.report([title, 'hora fin', plainTime()]);
    } else {
      const event = `view_p3_${title}_pendiente_activacion`;
      this.report([title, 'view', 'pantalla pendiente activacion'], event);
    }
  }

  /** The dates are in UTC, as on the partner's own pages. */
  protected facts({ since, identifier }: ActiveBenefit): readonly Fact[] {
    const [day, time] = since?.toISOString().split('T') ?? [];
    return [
      ['Fecha de registro:', day?.split('-').reverse().join('/')],
      ['Hora de registro:', time?.slice(0, 5)],
      ['Identificador:', identifier || '\u00a0'], // a blank keeps the height of the row
    ];
  }

  protected createAccount(): void {
    if (this.isFresh()) this.click('crear mi cuenta', 'crear_cuenta', 'boton_crearcuenta_combo');
    else this.click('crear mi cuenta pendiente', 'crear_cuenta');
    this.links.open(this.link());
  }

  protected goQuestions(): void {
    this.click('Preguntas frecuentes');
    this.openQuestions();
  }

  protected externalLinks(kind: 'question' | 'star' | 'disney'): void {
    const label = kind === 'question' ? 'preguntas frecuentes' : `centro de ayuda ${kind}+`;
    this.click(label, 'preguntas_frecuentes');
    if (kind === 'question') this.openQuestions();
    else this.links.open(partnerSites[`${kind}Help`]);
  }

  protected goContenido(): void {
    const { title } = this.offer();
    this.click(`contenido ${title}`, this.isCombo() ? 'contenido_combo' : undefined);
    this.links.open(partnerSites.starSignIn);
  }

  private click(label: string, event?: string, swrve?: string): void {
    const { title } = this.offer();
    this.report([title, 'click', label], event && `${title}_p3_click_${event}`, swrve);
  }
}
