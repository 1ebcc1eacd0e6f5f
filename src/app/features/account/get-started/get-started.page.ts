import { Component, inject, input } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { Welcome } from '../welcome/welcome';

/** First page for whom nobody is signed in. */
@Component({
  selector: 'get-started-page',
  imports: [TextPipe, Welcome],
  template: `
    <welcome>
      <button class="button full" type="button" (click)="navigator.push('LoginPage', params())">{{ 'getStarted' | t }}</button>
    </welcome>
  `,
})
export class GetStarted {
  readonly params = input<{ route?: string }>({});

  protected readonly navigator = inject(Navigator);
}
