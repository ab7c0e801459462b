import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { HeaderScrollService } from '../../core/products/header-scroll.service';

const FIRST = 6;

/** Shows the shortcuts of the product that the home showed last: the first six, or all. */
@Component({
  selector: 'app-accesos-directos',
  imports: [NgComponentOutlet],
  template: `
    @if (!showAllWidgets && cards().length) {
      <div class="mz-section"><h2>Accesos directos</h2></div>
    }
    <div class="mz-tiles">
      @for (card of shown(); track card) {
        <ng-container *ngComponentOutlet="card" />
      }
    </div>
    @if (!showAllWidgets && cards().length > shown().length) {
      <button class="more mz-link" (click)="showMoreWidgets()">
        <img
          class="mz-icon"
          src="assets/quorvandix/home/accesos-directos/add-more-circle-regular.svg"
          alt=""
        />
        Ver más
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--mz-3);
    }

    .more {
      display: flex;
      align-items: center;
      justify-self: center;
      gap: var(--mz-2);
      min-height: var(--mz-target);
    }
  `,
})
export class AccesosDirectosComponent {
  private readonly router = inject(Router);
  protected readonly showAllWidgets =
    inject(ActivatedRoute).snapshot.paramMap.get('allWidgets') === 'true';

  private readonly published = toSignal(inject(HeaderScrollService).getDynamicComponent());
  protected readonly cards = computed(() => this.published() ?? []);
  protected readonly shown = computed(() =>
    this.showAllWidgets ? this.cards() : this.cards().slice(0, FIRST),
  );

  protected showMoreWidgets(): void {
    void this.router.navigate(['/intranet/access-direct', { allWidgets: true }]);
  }
}
