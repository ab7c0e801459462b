import { TestBed } from '@angular/core/testing';
import { ModalOpenerService } from './modal-opener.service';
import { ModalService, ModalType } from './modal.service';

it('does not show an error of the start when the start was aborted meanwhile', async () => {
  const open = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: ModalOpenerService, useValue: { open } }],
  });
  const start = new AbortController();
  const service = TestBed.inject(ModalService);
  const told = service.onOpenModal(ModalType.errorWithCode, null, 'MSSA-0', start.signal);
  start.abort(); // while the modal's code is loading
  await told;
  expect(open).not.toHaveBeenCalled();
}, 60_000); // a busy machine takes long to load that code
