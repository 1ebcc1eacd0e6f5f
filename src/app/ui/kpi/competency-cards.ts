import { Component, computed, inject, input, output } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { add, close, informationCircleOutline } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import type { CompetencyCategory, CompetencySkill, SkillLimits, SkillType } from '@core/records/scorecard';
import { TextPipe } from '@core/texts/texts';

addIcons({ add, close, informationCircleOutline });

export interface SkillChoice {
  skill: CompetencySkill;
  type: SkillType;
}

/** The technical and the behaviour skills of a scorecard. The page that shows them does the choosing. */
@Component({
  selector: 'scorecard-competency-toKnow',
  imports: [IonIcon, TextPipe],
  host: { class: 'stack' },
  templateUrl: './competency-cards.html',
  styles: `
    li.row {
      gap: 0;
      padding-block: var(--step);
      border-top: 1px solid var(--line);
    }
    .good {
      color: var(--good-text);
    }
  `,
})
export class CompetencyCards {
  readonly competencyCategoryData = input.required<CompetencyCategory | undefined>();
  /** The scorecard will do. */
  readonly counts = input<SkillLimits>();
  /** Lists the chosen skills. */
  readonly knowTab = input(false);
  /** Lists all of them, to be chosen and dropped. */
  readonly doTab = input(false);
  /** Tells how many are chosen, although none can be. */
  readonly verify = input(false);
  /** A kind of which none is even offered gets no card. */
  readonly hidesEmpty = input(false);
  /** A skill is to be chosen, or dropped when it is. */
  readonly deleteComptency = output<SkillChoice>();

  private readonly navigator = inject(Navigator);

  protected readonly cards = computed(() => {
    const [data, counts] = [this.competencyCategoryData(), this.counts()];
    return [
      {
        ...this.card('TECHNICAL', data?.technical),
        title: 'tSkills',
        min: counts?.technicalMinCount,
        max: counts?.technicalMaxCount,
      },
      {
        ...this.card('BEHAVIOUR', data?.behaviour),
        title: 'bSkill',
        min: counts?.behaviourMinCount,
        max: counts?.behaviourMaxCount,
      },
    ].filter(({ hasSkills }) => hasSkills || !this.hidesEmpty());
  });

  protected details(data: CompetencySkill) {
    void this.navigator.openModal('competencyModal', { data });
  }

  private card(type: SkillType, skills: CompetencySkill[] | undefined) {
    const all = skills ?? [];
    const chosen = all.filter(({ applicable }) => applicable);
    return { type, hasSkills: all.length > 0, count: chosen.length, skills: this.doTab() ? all : this.knowTab() ? chosen : [] };
  }
}
