import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { MainRoutes } from '../../core/constants/main-routes';
import { Fact, FactsComponent } from '../facts/facts.component';
import { HeaderControlName } from '../header/header-controls';
import { HeaderComponent } from '../header/header.component';
import { InfoComponent } from '../notices/info.component';
import { RouteParameters } from './result-route';
import { ResultComponent } from './result.component';

/** Contents of a result page; see `app-result` and `app-header`. */
export interface Result {
  header?: {
    title: string;
    image?: string;
    control?: HeaderControlName;
    backTo?: string;
    below?: string;
    quiet?: boolean;
  };
  picture: string;
  heading: string;
  lines?: readonly (string | null | undefined)[];
  attentionCode?: string;
  /** Details of the order or request, row by row. */
  facts?: readonly Fact[];
  note?: string;
  /** Labels of the buttons, each with its action. The main one comes first. */
  buttons: Readonly<Record<string, () => unknown>>;
}

/** Shows the `Result` that the function of its route returns, see `resultPage()`. */
@Component({
  selector: 'app-result-page',
  imports: [FactsComponent, HeaderComponent, InfoComponent, IonButton, ResultComponent],
  template: `
    <app-result
      [picture]="result.picture"
      [heading]="result.heading"
      [lines]="result.lines ?? []"
      [attentionCode]="result.attentionCode ?? ''"
    >
      @if (result.header; as header) {
        <app-header
          [title]="header.title"
          [image]="header.image ?? ''"
          [control]="header.control ?? 'back'"
          [backTo]="header.backTo"
          [below]="header.below ?? home"
          [quiet]="header.quiet"
        />
      }
      @if (result.facts) {
        <app-facts [rows]="result.facts" />
      }
      @if (result.note) {
        <app-info [message]="result.note" />
      }
      <ng-container ngProjectAs="ion-button">
        @for (button of buttons; track button) {
          <ion-button [fill]="$first ? 'solid' : 'outline'" (click)="button[1]()">
            {{ button[0] }}
          </ion-button>
        }
      </ng-container>
    </app-result>
  `,
  styles: `
    app-info {
      text-align: start;
    }
  `,
  host: { class: 'ion-page mz-plain' },
})
export class ResultPage {
  private readonly route = inject(ActivatedRoute).snapshot;
  protected readonly result = (
    this.route.data['result'] as (parameters: RouteParameters) => Result
  )(this.route.params);
  protected readonly buttons = Object.entries(this.result.buttons);
  protected readonly home = MainRoutes.home;
}
