import { Component, computed, input, output } from '@angular/core';
import type { ProfileSection } from '@core/records/career';
import { TextPipe } from '@core/texts/texts';
import type { ProfileStrength } from '../resume.operations';
import { type Door, slideOf, strengthSteps } from './strength.rules';

/** How complete a career profile is, and a slide for each section that it lacks. */
@Component({
  selector: 'profile-strength',
  imports: [TextPipe],
  host: { class: 'stack' },
  template: `
    <section class="card stack" [class]="percent() === 100 ? 'bg-success' : 'bg-primary'">
      <div class="line">
        <h2 class="grow">{{ 'profileStrength' | t }}</h2>
        <span id="profileStrength" class="large">{{ percent() }}%</span>
      </div>
      <div class="steps" aria-hidden="true">
        @for (step of steps(); track $index) {
          <span [class]="step"></span>
        }
      </div>
    </section>
    @if (slides().length) {
      <div class="slides">
        @for (slide of slides(); track $index) {
          <button class="card line" type="button" [disabled]="!slide.action" (click)="open.emit(slide.action!)">
            @if (slide.imageSrc) {
              <img alt="" width="32" height="32" [src]="slide.imageSrc" />
            }
            <span class="grow stack tight">
              <span class="strong">{{ 'addNamed' | t: { name: slide.name | t } }}</span>
              <span class="small soft">{{ 'sectionIsMissing' | t: { name: slide.name | t } }}</span>
            </span>
          </button>
        }
      </div>
    }
  `,
  styleUrl: './profile-strength.css',
})
export class ProfileStrengthCard {
  readonly strength = input.required<ProfileStrength>();
  readonly canEdit = input.required<(section: ProfileSection) => boolean>();
  readonly open = output<Door>();

  private readonly missing = computed(() => this.strength().missingSections ?? []);
  protected readonly percent = computed(() => Number(this.strength().totalPercentage) || 0);
  protected readonly steps = computed(() => strengthSteps(this.missing().length));
  protected readonly slides = computed(() => this.missing().map(name => slideOf(name, this.canEdit())));
}
