import { TestBed } from '@angular/core/testing';
import { ExternalSpinnerService } from './external-spinner.service';
import { SpinnerGestionComponent } from './spinner-gestion.component';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('a spinner that hides by itself leaves a later one alone', () => {
  const spinner = TestBed.inject(ExternalSpinnerService);
  spinner.showWithAutoHide$(1000);
  vi.advanceTimersByTime(500);
  spinner.showExternalSpinner$({ text: 'Otra página' });
  vi.advanceTimersByTime(1000);
  expect(spinner.isSpinnerShowing()).toBe(true);
});

it('the wait for a router goes through its entries while the bar fills', () => {
  const fixture = TestBed.createComponent(SpinnerGestionComponent);
  fixture.componentRef.setInput('spinnerPropertiesGestion', {
    imageLists: ['a.svg', 'b.svg'],
    textLists: ['Primero', 'Segundo'],
    textListsDesc: ['', ''],
    rotationTime: 5000,
    timeoutProgress: 70_000,
  });
  const shown = (after: number) => {
    vi.advanceTimersByTime(after);
    fixture.detectChanges();
    const element = fixture.nativeElement as HTMLElement;
    return [
      element.querySelector('h1')?.textContent,
      element.querySelector<HTMLElement>('i')?.style.scale,
    ];
  };
  expect(shown(0)).toEqual(['Segundo', '0 1']);
  expect(shown(5000)).toEqual(['Primero', '0.07 1']);
  expect(shown(5000)).toEqual(['Segundo', '0.14 1']);
  expect(shown(70_000)).toEqual(['Segundo', '1']);
});
