import { Component, computed, inject, input, signal } from '@angular/core';
import { sameName } from '@core/career/career.rules';
import { skillCatalogue } from '@core/career/career-settings';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { closer } from '@core/navigation/navigator';
import { SuggestionCount } from '@ui/forms/suggestion-count';
import { InReach } from '@ui/lists/in-reach';
import { PillList } from '@ui/lists/pill-list';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';

/** Further skills for a job: the tenant's own until something is typed, and then whatever is typed. Closes with their names. */
@Component({
  selector: 'page-addskills-create-job',
  imports: [pageParts, InReach, PillList, SearchField, SuggestionCount],
  template: `
    <page-header title="AddSkills"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <search-field [(text)]="search" />
        <suggestion-count [count]="count()" />
        <pill-list action="remove" [names]="added()" (tapped)="added.set(added().toSpliced($event, 1))" />
        @if (found.state() === 'loading' || found.state() === 'failed') {
          <list-state [state]="found.state()" (retry)="found.reload()" />
        } @else {
          <div #near="inReach" class="card flush" [inReach]="suggestedskills()">
            @for (name of near.rows(); track $index) {
              <button class="row" type="button" (click)="showAlert(name)">{{ name | plain }}</button>
            }
            @if (suggestedSkillsNotfound()) {
              <p class="row small soft">{{ 'noSkillsFound' | t }}</p>
            }
          </div>
        }
      </div>
    </ion-content>
    <page-footer>
      <button class="button" type="button" [disabled]="!added().length" (click)="closeWith(added())">{{ 'done' | t }}</button>
    </page-footer>
  `,
})
export class AddskillsCreateJobPage {
  /** Those that the job has already. */
  readonly params = input.required<{ skills: string[] }>();

  readonly closeWith = closer<string[]>();
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly search = signal('');
  protected readonly added = signal<string[]>([]);
  private readonly typed = computed(() => this.search().trim());
  private readonly catalogue = skillCatalogue();
  protected readonly found = latest(this.typed, async searchText =>
    searchText ? this.profileinfoProvider.ask('getSuggestedskills', { searchText }) : [],
  );
  private readonly known = computed(
    () => (this.typed() ? this.found.value() : this.catalogue().map(({ skillName }) => skillName)) || [],
  );
  protected readonly suggestedskills = computed(() => {
    const names = this.known().length ? this.known() : [this.typed()];
    const taken = [...this.params().skills, ...this.added()];
    return names.filter(name => name && !taken.some(other => sameName(other, name)));
  });
  protected readonly count = computed(() =>
    this.typed() && this.found.state() !== 'loading' ? this.suggestedskills().length : undefined,
  );
  protected readonly suggestedSkillsNotfound = computed(() => !this.known().length || !this.suggestedskills().length);

  protected async showAlert(name: string) {
    const message = this.reusableUtils.getTranslatedString('askAddSkillToJob', { name: plainText(name) });
    if (!(await this.reusableUtils.confirm({ message, yes: 'add' }))) return;
    this.added.update(names => [...new Set([...names, name])]);
    this.search.set('');
  }
}
