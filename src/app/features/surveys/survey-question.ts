import { Component, computed, inject, input, model } from '@angular/core';
import { close } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonIcon } from '@core/ionic';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { StepScale } from '@ui/forms/step-scale';
import { TextInput } from '@ui/forms/text-input';
import type { Option, Question } from './survey.records';
import { getEmpName, longestText, optionsOf, type Reply } from './survey.rules';

addIcons({ close });

/** One question with the control that its type asks for. */
@Component({
  selector: 'survey-question',
  imports: [IonIcon, StepScale, TextInput, TextPipe],
  templateUrl: './survey-question.html',
  host: { class: 'card stack', role: 'group', '[attr.aria-label]': 'question().heading' },
  styles: `
    h2 {
      font-size: var(--size-text);
    }
    label.line {
      min-height: var(--target);
    }
  `,
})
export class SurveyQuestion {
  readonly question = input.required<Question>();
  /** From 0. */
  readonly place = input.required<number>();
  readonly isWrong = input(false);
  readonly reply = model.required<Reply>();

  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly longestText = longestText;
  protected readonly options = computed(() => optionsOf(this.question()));
  protected readonly steps = computed(() => this.options().map(({ option }) => ({ label: option })));
  protected readonly chosen = computed(() => this.options().findIndex(({ id }) => isSame(id, this.reply().questionOptionId)));
  protected readonly step = computed(() => (this.chosen() >= 0 ? this.chosen() : (this.reply().ratingNum ?? 0) - 1));
  protected readonly employee = computed(() => plainText(getEmpName(this.reply().reasonDescription)));

  protected selectOption(place = -1) {
    this.change({ questionOptionId: this.options()[place]?.id ?? '' });
  }

  protected tick({ option }: Option, on: boolean) {
    const others = (this.reply().ticked ?? []).filter(text => text !== option);
    this.change({ ticked: on ? [...others, option] : others });
  }

  protected write(reasonDescription: string) {
    this.change({ reasonDescription });
  }

  /** The field cuts off what is too much, and would not say so. */
  protected checkValue({ target, data }: InputEvent) {
    const { value, selectionStart, selectionEnd } = target as HTMLTextAreaElement;
    const length = value.length - (selectionEnd - selectionStart) + (data?.length ?? 0);
    if (length > longestText) this.reusableUtils.showToastWithOk('surveyMaxCharacters');
  }

  protected async openEmployeeSearch() {
    const choice = await this.navigator.openModal('SurveyEmpSearchPage');
    if (choice) this.write(JSON.stringify(choice));
  }

  private change(part: Partial<Reply>) {
    this.reply.update(reply => ({ ...reply, ...part }));
  }
}
