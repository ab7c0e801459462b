import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonItem } from '@ionic/angular/ion-item';
import { ShadowRootCustomDirective } from './shadow-root-custom.directive';

@Component({
  imports: [IonItem, ShadowRootCustomDirective],
  template: `
    <ion-item appShadowRootCustom [component]="rules()">Regalo</ion-item>
    <div appShadowRootCustom>Plan</div>
  `,
})
class Page {
  readonly rules = signal('.item-native { color: red; }');
}

it('adds rules to an element with a shadow root, and does not change other elements', async () => {
  const fixture = TestBed.createComponent(Page);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const rules = () =>
    Array.from(element.querySelector('ion-item')!.shadowRoot!.querySelectorAll('style'))
      .map((style) => style.textContent)
      .filter((text) => text.includes('color: '));
  expect(rules()).toEqual(['.item-native { color: red; }']);
  expect(element.querySelector('div')!.shadowRoot).toBeNull();

  fixture.componentInstance.rules.set('.item-inner { color: blue; }');
  await fixture.whenStable();
  expect(rules()).toEqual(['.item-native { color: red; }', '.item-inner { color: blue; }']);
});
