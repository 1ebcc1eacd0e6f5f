import { Component, inject, signal } from '@angular/core';
import { map } from 'rxjs';
import { CommonProvider } from '@core/clients/common.provider';
import type { Locale } from '@core/config/locales';
import { ReusableUtils, Told } from '@core/messages/reusable-utils';
import { always, latest } from '@core/lists/latest';
import { leaver } from '@core/navigation/navigator';
import { StorageAccess } from '@core/storage/storage-access';
import { Texts } from '@core/texts/texts';
import { pageParts } from '@ui/page/page-parts';
import { languageChoices } from './languages.rules';

@Component({
  selector: 'change-language',
  imports: [pageParts],
  template: `
    <ion-content>
      <div class="page">
        <list-state [state]="languages.state()" (retry)="languages.reload()" />
        @if (languages.value(); as languages) {
          <div class="card flush" role="radiogroup" [attr.aria-label]="'changeLanguage' | t">
            @for (language of languages; track language.locale) {
              <label class="row">
                <span class="grow" [lang]="language.locale.replace('_', '-')">{{ language.name }}</span>
                <input
                  type="radio"
                  name="selectedLang"
                  [value]="language.locale"
                  [checked]="language.locale === selectedLang()"
                  (change)="selectedLang.set(language.locale)"
                />
              </label>
            }
          </div>
        }
      </div>
    </ion-content>
    @if (languages.value()) {
      <page-footer>
        <button class="button full" type="button" (click)="saveLanguage(selectedLang())">{{ 'save' | t }}</button>
      </page-footer>
    }
  `,
  styleUrl: '../settings/pane.css',
})
export class ChangeLanguage {
  private readonly commonProvider = inject(CommonProvider);
  private readonly leave = leaver();
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly storageAccess = inject(StorageAccess);
  private readonly texts = inject(Texts);

  protected readonly languages = latest(always, () =>
    this.commonProvider.getLanguage().pipe(map(({ data }) => languageChoices(data))),
  );
  protected readonly selectedLang = signal<Locale>(this.texts.locale());

  protected saveLanguage(locale: Locale) {
    const save = async () => {
      try {
        await this.texts.use(locale);
        await this.commonProvider.changeLanguage(locale);
      } catch {
        this.reusableUtils.showResponseErrorToast('changeLanguageError');
        this.selectedLang.set(this.texts.locale());
        throw new Told('changeLanguageError');
      }
      await this.storageAccess.setValue('currentLang', locale);
      await this.storageAccess.setValue('isDirty', true);
    };
    return this.leave.after(save, {}, { to: 'first', tab: 'home' });
  }
}
