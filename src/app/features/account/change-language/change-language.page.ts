import { Component, input } from '@angular/core';
import { NotYetPage } from '@ui/not-yet/not-yet.page';

/** Still to be built. */
@Component({ selector: 'change-language-page', imports: [NotYetPage], template: '<not-yet-page />' })
export class ChangeLanguagePage {
  readonly params = input<object>();
}
