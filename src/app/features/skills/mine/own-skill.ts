import { Component, computed, inject, input, output } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import { addIcons, IonIcon } from '@core/ionic';
import { trashOutline } from 'ionicons/icons';
import { defaultRangeLength } from '@core/career/career-settings';
import { levelDescription, levelName, statusColour } from '@core/career/proficiency';
import type { CareerSkill, SkillManagementEntry } from '@core/records/career';
import { TextPipe, Texts } from '@core/texts/texts';
import { LevelBar } from '@ui/career/level-bar';
import { InfoButton } from '../parts/info-button';
import { LevelSlider } from '../parts/level-slider';
import { SkillComment } from '../parts/skill-comment';
import { SkillEvidence } from '../parts/skill-evidence';
import { entryOf, rated } from '../skills.rules';

addIcons({ trashOutline });

/** One skill of the profile, to look at or to change. */
@Component({
  selector: 'own-skill',
  imports: [InfoButton, IonIcon, LevelBar, LevelSlider, PlainPipe, SkillComment, SkillEvidence, TextPipe],
  host: { class: 'card stack', role: 'group', '[attr.aria-label]': 'skill().text' },
  templateUrl: './own-skill.html',
  styleUrl: '../parts/skill-card.css',
})
export class OwnSkill {
  readonly skill = input.required<CareerSkill>();
  readonly catalogue = input.required<SkillManagementEntry[]>();
  readonly rangeLength = input.required<number | undefined>();
  readonly canEdit = input.required<boolean>();
  readonly edited = output<Partial<CareerSkill> | 'removed'>();

  private readonly texts = inject(Texts);

  protected readonly rated = rated;
  protected readonly statusColour = statusColour;
  protected readonly entry = computed(() => entryOf(this.catalogue(), this.skill().text));
  protected readonly level = computed(() => levelName(this.skill().score, this.rangeLength() ?? defaultRangeLength));
  protected readonly levelText = computed(() => levelDescription(this.entry(), this.skill().score));

  protected readonly suggestion = computed(() => {
    const { managerReviewLevel, comments } = this.skill();
    return lines(
      this.texts.tv(managerReviewLevel),
      comments && this.texts.t('labelled', { label: this.texts.t('comment'), text: comments }),
    );
  });
  protected readonly reason = computed(() => {
    const { userReviewStatus, reason, comment } = this.skill();
    return userReviewStatus === 'ReferredBack' ? lines(reason, comment) : '';
  });
}

const lines = (...texts: (string | undefined)[]) => texts.filter(Boolean).join('\n\n');
