import { inject, Injectable } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';

/** A line of the list. Levels and headings are there to find one's way. */
export interface Option<T> {
  value: T;
  name: string;
  level?: 1 | 2 | 3;
  /** Cannot be chosen. */
  isHeading?: boolean;
}

export interface OptionQuestion<T> {
  /** Text key, or the title itself. */
  title: string;
  header?: string;
  /** Several can be chosen; without it the tap is the choice. */
  many?: boolean;
  search?: boolean;
  chosen?: T[];
}

/** Lets the user choose from a list of anything. */
@Injectable({ providedIn: 'root' })
export class OptionPicker {
  private readonly navigator = inject(Navigator);

  /** Everything that is chosen in the end, in the order in which it was. Nothing when the user changes their mind. */
  async pick<T>(
    options: Option<T>[],
    { title, header, many, search, chosen = [] }: OptionQuestion<T>,
  ): Promise<T[] | undefined> {
    const places = await this.navigator.openModal('MultipleSelectionPage', {
      selectionData: {
        title,
        header,
        options: options.map(({ name, level, isHeading }, id) => ({
          id,
          name,
          className: `lvl${level ?? 0}`,
          isDisabled: isHeading,
        })),
        selectedOption: chosen.map(value => options.findIndex(option => option.value === value)).filter(id => id >= 0),
      },
      one: !many,
      search,
    });
    return places?.map(place => options[place as number].value);
  }
}
