import { Component, inject, input, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { AuthToBeService } from '../auth-to-be.service';
import { flowAddress } from '../flow-address';
import { AuthUserData } from '../sign-in-records';
import { userDimensions } from '../user-dimensions';

/** Shows that a flow has ended well. */
@Component({
  selector: 'app-animation-success',
  template: `
    <svg viewBox="0 0 120 120" aria-hidden="true">
      <circle cx="60" cy="60" r="52" />
      <path d="M38 62 L54 78 L84 46" pathLength="1" />
    </svg>
    <h1 class="mz-display">¡Listo!</h1>
  `,
  styleUrl: './animation-success.component.scss',
})
export class AnimationSuccessComponent implements OnInit {
  readonly dataUser = input.required<AuthUserData>();
  readonly validateUserAutomatic = input(false);

  private readonly authToBeService = inject(AuthToBeService);
  private readonly address = flowAddress(inject(Router));

  ngOnInit(): void {
    if (this.address.flow !== 'register') return;
    const prefix = this.validateUserAutomatic() ? 'reg_log' : 'registro_titular';
    this.authToBeService.setValuesFirebaseService(
      `${prefix}_p${this.address.stepOrigin}_listo_view`,
      userDimensions(this.dataUser(), 'register'),
    );
  }
}
