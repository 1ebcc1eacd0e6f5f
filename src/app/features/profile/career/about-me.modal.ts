import { Component, inject, input } from '@angular/core';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { freshRecord } from '@core/lists/latest';
import { closer } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { draftFrom } from '@core/records/stored-record';
import { Drafts } from '@ui/forms/drafts';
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
        <template-form class="card" [fields]="fields" [draft]="draft()" (draftChange)="onChange($event)" />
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

  private readonly store = inject(CareerProfileStore);

  protected readonly fields: FormField<'aboutMe'>[] = [
    { fieldName: 'aboutMe', title: 'aboutMeQuestion', fieldType: 'textarea', maxLength },
  ];
  private readonly stored = freshRecord(
    () => ({ aboutMe: this.params().AboutMeModalData ?? '' }),
    async () => ({ aboutMe: await this.store.read('summary') }),
  );
  protected readonly draft = draftFrom(this.stored.value, stored => stored);

  constructor() {
    inject(Drafts).keep(() => 'about me', this.draft, this.stored.value);
  }

  protected onChange({ aboutMe = '' }) {
    this.draft.set({ aboutMe: aboutMe.slice(0, maxLength) });
  }

  protected addAboutMe() {
    const { aboutMe } = this.draft();
    const send = () => this.store.change('summary', stored => this.draft.over({ aboutMe: stored }).aboutMe);
    return this.closeWith.after(send, { toast: 'saveAboutDetails' }, aboutMe);
  }
}
