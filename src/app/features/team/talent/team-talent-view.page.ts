/*
 * Gives the user an overview of their team's health by role and by skill, with ways on to the
 * chart and to each single role or skill. One load, `read`, fetches the team and then both lists,
 * and `roleCards` and `skillCards` recast them for the cards. A card that is tapped sends back its
 * index, by which the template finds the full entry and passes it to the next page.
 */
import { Component, computed, inject } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chevronForward, peopleOutline } from 'ionicons/icons';
import { always, latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { HealthCards } from './health-cards';
import { TalentProvider } from './talent.provider';

addIcons({ chevronForward, peopleOutline });

/** How well the user's team fills its roles, and how strong it is in each skill. */
@Component({
  selector: 'page-talent-view',
  imports: [pageParts, HealthCards],
  template: `
    <page-header title="teamTalent" />
    <ion-content>
      <div class="page">
        <list-state [state]="health.state()" [text]="'noEmployees' | tv" (retry)="health.reload()" />
        @if (health.value(); as lists) {
          <button class="card line" type="button" (click)="navigator.push('TeamChartViewPage')">
            <ion-icon class="soft" name="people-outline" aria-hidden="true" />
            <span class="grow strong">{{ 'myTeamChart' | t }}</span>
            <ion-icon class="soft" name="chevron-forward" aria-hidden="true" />
          </button>
          <health-cards
            heading="roleHealthIndex"
            [cards]="roleCards()"
            (open)="navigator.push('TeamRoleHealthIndexPage', { role: lists.roles[$event] })"
          />
          <health-cards
            heading="skillHealthIndex"
            [cards]="skillCards()"
            (open)="navigator.push('TeamSkillHealthIndexPage', { skill: lists.skills[$event] })"
          />
        }
      </div>
    </ion-content>
  `,
})
export class TeamTalentViewPage {
  protected readonly navigator = inject(Navigator);
  private readonly talentProvider = inject(TalentProvider);

  protected readonly health = latest(always, () => this.read(), returns());
  /**
   * The cards must keep the order and number of `roles`, since the index of a tapped card is used
   * on that list. Dropping a role without a score here would open the wrong one; it is passed on
   * with its health undefined instead.
   */
  protected readonly roleCards = computed(
    () => this.health.value()?.roles.map(({ role, teamRoleScore }) => ({ name: role, health: teamRoleScore })) ?? [],
  );
  /**
   * The same holds for `skills`: card 2 has to be the entry `skills[2]`.
   */
  protected readonly skillCards = computed(
    () => this.health.value()?.skills.map(({ text, skillPercentage }) => ({ name: text, health: skillPercentage })) ?? [],
  );

  private async read() {
    const team = await this.talentProvider.getMyTeam();
    // An empty team gives `undefined` and not two empty lists. An object would count as a value,
    // and the template would then offer the team chart of a team without members.
    if (!team.length) return undefined;
    // Neither list depends on the other, so both are asked for at once. If either fails, the whole
    // read fails, and no half of it is shown.
    const [roles, skills] = await Promise.all([
      this.talentProvider.about('getTalentTeamRoleList', team),
      this.talentProvider.about('getTalentTeamSkillList', team),
    ]);
    return { roles, skills };
  }
}
