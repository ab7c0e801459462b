import { provideHttpClient } from '@angular/common/http';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withComponentInputBinding } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import {
  MaintenanceSectionData,
  MaintenanceSectionsService,
} from '../../core/maintenance-sections.service';
import { MaintenancePage } from './maintenance.page';

@Component({ template: '' })
class AnyPage {}

/** Opens the page of the closed store, with the operator's notice. */
async function openStore(notice: MaintenanceSectionData) {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideIonicAngular(),
      provideRouter(
        [
          { path: 'closed', component: MaintenancePage },
          { path: '**', component: AnyPage },
        ],
        withComponentInputBinding(),
      ),
    ],
  });
  TestBed.inject(MaintenanceSectionsService).setData({ name: 'Tienda', ...notice });
  const harness = await RouterTestingHarness.create('/closed?title=tienda');
  return { harness, page: harness.routeNativeElement! };
}

it('a closed section shows its own notice under its name and icon, and leads home', async () => {
  const { harness, page } = await openStore({
    title: 'Volvemos <b>pronto</b>',
    typeLink: 'NINGUNO',
    primaryButtonText: 'Ir a mi línea',
  });
  expect(page.querySelector('ion-title')?.textContent.trim()).toBe('Tienda');
  const icon = page.querySelector<HTMLElement>('ion-title i')!;
  expect(icon.style.getPropertyValue('--icon')).toContain('tienda_icon_2');
  expect(page.querySelector('h1')?.innerHTML).toBe('Volvemos <b>pronto</b>');
  page.querySelector<HTMLElement>('ion-footer ion-button')!.click();
  await harness.fixture.whenStable();
  expect(TestBed.inject(Router).url).toBe('/intranet/summary');
});

it('a closed section whose notice has no words says that the app is being improved', async () => {
  const { page } = await openStore({});
  expect(page.querySelector('h1')?.textContent).toBe('Estamos mejorando la app');
});
