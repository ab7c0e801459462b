import { TestBed } from '@angular/core/testing';
import { ModalService } from '../../core/modal/modal.service';
import { LoaderComponent } from './loader.component';

it('covers its page from the next call until it is lowered', async () => {
  const modalService = TestBed.inject(ModalService);
  modalService.show(1); // nobody is there yet
  const fixture = TestBed.createComponent(LoaderComponent);
  const element = fixture.nativeElement as HTMLElement;
  const shown = async () => {
    await fixture.whenStable();
    return element.querySelector('[role=status]')?.textContent?.trim();
  };
  expect(await shown()).toBeUndefined();
  modalService.show(3);
  expect(await shown()).toBe('Estamos procesando tu pago');
  modalService.show(4);
  expect(await shown()).toBe('Cargando');
  modalService.show(7);
  expect(await shown()).toBeUndefined();
  modalService.show(2);
  await fixture.whenStable();
  expect(element.querySelector('app-loader-gif')).not.toBeNull();
  fixture.componentRef.setInput('toHome', true);
  await fixture.whenStable();
  expect(element.querySelector('app-loader-gif')).toBeNull();
  modalService.show(6);
  modalService.hide();
  expect(await shown()).toBeUndefined();
});
