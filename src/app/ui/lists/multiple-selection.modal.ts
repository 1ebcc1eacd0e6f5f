import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { addIcons, IonContent, IonIcon } from '@core/ionic';
import { checkmark } from 'ionicons/icons';
import { closer } from '@core/navigation/navigator';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { contains } from '@core/values/likeness';
import { toggled } from '@core/values/lists';
import { CloseButton } from '../page/close-button';
import { PageFooter } from '../page/page-footer';
import { PageHeader } from '../page/page-header';
import { InReach } from './in-reach';
import { ListState } from './list-state';
import { SearchField } from './search-field';

addIcons({ checkmark });

interface SelectionOption {
  id: unknown;
  name: string;
  /** Level of the line: "lvl1" to "lvl3". */
  className?: string;
  isDisabled?: boolean;
}

interface SelectionData {
  title: string;
  header?: string;
  options: SelectionOption[];
  selectedOption?: unknown[];
}

/** Closes with the ids of what is ticked: first those that were, then the others as they came. */
@Component({
  selector: 'multiple-selection-page',
  imports: [
    CloseButton,
    InReach,
    IonContent,
    IonIcon,
    ListState,
    PageFooter,
    PageHeader,
    SearchField,
    TextPipe,
    VariantTextPipe,
  ],
  templateUrl: './multiple-selection.modal.html',
  styleUrl: './multiple-selection.modal.css',
})
export class MultipleSelectionPage {
  readonly params = input.required<{ selectionData: SelectionData; one?: boolean; search?: boolean }>();

  readonly closeWith = closer<unknown[]>();
  protected readonly data = computed(() => this.params().selectionData);
  protected readonly selected = linkedSignal(() => this.data().selectedOption ?? []);
  protected readonly text = signal('');
  protected readonly shown = computed(() => {
    const text = this.text().trim();
    // What is found stands alone: a heading says nothing about it.
    return text
      ? this.data().options.filter(({ name, isDisabled }) => !isDisabled && contains(name, text))
      : this.data().options;
  });

  protected toggle(id: unknown) {
    this.selected.update(ids => toggled(ids, id));
  }
}
