import { Component, inject, input, linkedSignal } from '@angular/core';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';

const maxLength = 3000;

/** The user's own words about themselves. It closes with the text once that is stored. */
@Component({
  selector: 'page-about-me-modal',
  imports: [pageParts, TemplateForm],
  template: `
    <page-header title="careerAboutMe"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <template-form
          class="card"
          [fields]="fields"
          [draft]="{ aboutMe: aboutMe() }"
          (draftChange)="onChange($event.aboutMe)"
        />
      </div>
    </ion-content>
    <page-footer>
      <button class="button full" type="button" (click)="addAboutMe()">{{ 'save' | t }}</button>
    </page-footer>
  `,
})
export class AboutMeModalPage {
  readonly params = input.required<{ AboutMeModalData?: string }>();
  readonly closeWith = closer<string>();

  private readonly reusableUtils = inject(ReusableUtils);
  private readonly store = inject(CareerProfileStore);

  protected readonly fields: FormField[] = [
    { fieldName: 'aboutMe', title: 'aboutMeQuestion', fieldType: 'textarea', maxLength },
  ];
  protected readonly aboutMe = linkedSignal(() => this.params().AboutMeModalData ?? '');

  protected onChange(text = '') {
    this.aboutMe.set(text.slice(0, maxLength));
  }

  protected async addAboutMe() {
    const stored = await this.reusableUtils.during(() => this.store.change('summary', () => this.aboutMe()));
    this.reusableUtils.showToast('saveAboutDetails');
    await this.closeWith(stored);
  }
}
