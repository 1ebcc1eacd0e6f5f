import { Component, inject, input, output, signal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { arrowUndoOutline, chatbubbleOutline, checkmark, createOutline, schoolOutline } from 'ionicons/icons';
import { levelName } from '@core/career/proficiency';
import { plainText } from '@core/display/display.rules';
import { Navigator } from '@core/navigation/navigator';
import type { CareerSkill } from '@core/records/career';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { LevelBar } from '@ui/career/level-bar';
import { InfoButton } from '../parts/info-button';
import { SkillComment } from '../parts/skill-comment';
import { SkillEvidence } from '../parts/skill-evidence';
import type { Decision, ReferBack } from './review.rules';

addIcons({ arrowUndoOutline, chatbubbleOutline, checkmark, createOutline, schoolOutline });

/** One skill under review. A second tap on a decision takes it back. */
@Component({
  selector: 'reviewed-skill',
  imports: [InfoButton, IonIcon, LevelBar, SkillComment, SkillEvidence, TextPipe, VariantTextPipe],
  host: { class: 'card stack', role: 'group', '[attr.aria-label]': 'plainText(skill().text)' },
  templateUrl: './reviewed-skill.html',
  styleUrls: ['../parts/skill-card.css', './reviewed-skill.css'],
})
export class ReviewedSkill {
  readonly skill = input.required<CareerSkill>();
  readonly employeeKey = input.required<string>();
  readonly employeeName = input<string>();
  readonly description = input<string>();
  readonly rangeLength = input.required<number>();
  readonly decision = input<Decision>();
  readonly edited = output<Partial<CareerSkill>>();
  readonly decided = output<Decision | undefined>();

  private readonly navigator = inject(Navigator);
  /** Offered again when the skill is referred back once more. */
  private lastReason?: ReferBack;

  protected readonly levelName = levelName;
  protected readonly plainText = plainText;
  protected readonly showComment = signal(false);

  protected approve() {
    this.decided.emit(this.decision()?.managerReview === 'Approved' ? undefined : { managerReview: 'Approved' });
  }

  protected async referBack() {
    if (this.decision()?.managerReview === 'ReferredBack') return this.decided.emit(undefined);
    const { reason, comment } = this.lastReason ?? this.skill();
    const keptAs = `reason to send back ${this.skill().text} of ${this.employeeKey()}`;
    const why = await this.navigator.openModal('ReferBackModalPage', { reason, comment, keptAs });
    if (!why) return;
    this.lastReason = why;
    this.decided.emit({ managerReview: 'ReferredBack', ...why });
  }

  protected async editSkill() {
    const edited = await this.navigator.openModal('EditSkillPage', { skill: this.skill() }, { sheet: true });
    if (edited) this.edited.emit(edited);
  }

  protected viewCompletedCourses() {
    return this.navigator.openModal('CompletedCoursesPage', { skill: this.skill() });
  }
}
