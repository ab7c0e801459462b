import { TestBed } from '@angular/core/testing';
import { ModalOpenerService } from './modal-opener.service';
import { ModalService, ModalType } from './modal.service';

it('does not show an error of the start when the start was aborted meanwhile', async () => {
  const open = vi.fn(() => new Promise<never>(() => undefined));
  TestBed.configureTestingModule({
    providers: [{ provide: ModalOpenerService, useValue: { open } }],
  });
  const start = new AbortController();
  const service = TestBed.inject(ModalService);
  const told = service.onOpenModal(ModalType.errorWithCode, null, 'MSSA-0', start.signal);
  start.abort(); // while the modal's code is loading
  await Promise.race([told, vi.waitFor(() => expect(open).toHaveBeenCalled(), 20_000)]);
  expect(open).not.toHaveBeenCalled();
}, 25_000); // a busy machine takes long to load that code
